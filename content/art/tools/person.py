#!/usr/bin/env python3
"""person: one more townsperson, figure and portrait, from the head of one, the clothes of another, and colours of his own.

  person.py NAME HEAD [in CLOTHES] [bare] [with GROUP of WHOM ..] [CLASS=#rrggbb ..]
  person.py cooper patcher in townsman with glasses of scholar hair=#4a3a3a top=#a05a4a

HEAD, CLOTHES and WHOM are drawings of field and portrait; FIGURE/PORTRAIT where the two have other names: boy/little-brother. A colour
changes its shades, too. Who is "bare", or in other clothes, carries nothing but what "with" gives him: a group of a portrait. Glasses and
hats are seen on the figure, too. What comes out are drawings like all others, to go on with by hand."""
import os,re,sys
ART=os.path.join(os.path.dirname(os.path.abspath(__file__)),'..')
CLOTHES=['body','neck','apron','shawl','patches','fur']
KEPT=CLOTHES+'''face hair hair-back bun buns tails braids ears hat cap scarf beret band towel comb beard moustache goatee sides side top front nightcap glasses helmet plume eyeshade'''.split()
CARRIED='ink|root|leaf|star|can|label|tin|carrot|bread|cut|flag|pack|roll|soot' # classes, on heads of figures
HEADS=['face-d','face-l','head-d','head-u','head-l','tail-d','tail-u','tail-l']

def lab(c):
    r,g,b=[(v/12.92 if v<=.04045 else ((v+.055)/1.055)**2.4) for v in (int(c[i:i+2],16)/255 for i in (1,3,5))]
    l,m,s=[v**(1/3) for v in (.4122*r+.5363*g+.0514*b,.2119*r+.6807*g+.1074*b,.0883*r+.2817*g+.63*b)]
    return .2105*l+.7936*m-.0041*s,1.978*l-2.4286*m+.4506*s,.0259*l+.7828*m-.8087*s
def rgb(L,a,b):
    l,m,s=[v**3 for v in (L+.3963*a+.2158*b,L-.1056*a-.0639*b,L-.0895*a-1.2915*b)]
    rows=4.0767*l-3.3077*m+.231*s,-1.2684*l+2.6098*m-.3413*s,-.0042*l-.7034*m+1.7076*s
    return '#'+''.join('%02x'%round(255*min(1,max(0,12.92*v if v<=.0031308 else 1.055*v**(1/2.4)-.055))) for v in rows)

class Drawing:
    def __init__(self,folder,name):
        self.text=open(f'{ART}/{folder}/{name}.svg',encoding='utf-8').read()
        self.style=dict(re.findall(r'\.([\w-]+)\{([^}]*)\}',re.search(r'<style>(.*?)</style>',self.text,re.S)[1]))
    def find(self,name):
        """Where a group stands, with all that is in it."""
        start=re.search(rf'[ \t]*<(?:g|path|clipPath|circle|ellipse)\b[^>]*\bid="{name}"[^>]*>',self.text)
        if not start: return None
        tag=re.match(r'\s*<(\w+)',start[0])[1]
        if start[0].endswith('/>'): return start.start(),start.end()
        depth,at=1,start.end()
        while depth:
            one=re.compile(rf'<{tag}\b[^>]*?(/?)>|</{tag}>').search(self.text,at); at=one.end()
            depth+=-1 if one[0].startswith('</') else 0 if one[1] else 1
        return start.start(),at
    def get(self,name): at=self.find(name); return at and self.text[at[0]:at[1]]
    def put(self,name,new):
        at=self.find(name)
        if at: self.text=self.text[:at[0]]+new+self.text[at[1]+(not new and self.text[at[1]:at[1]+1]=='\n'):]
        return bool(at)
    def paint(self,name,color):
        """The colour of a class, of its shades (top, top2, top3), and of all that had the same ones."""
        old=re.search('fill:(#[0-9a-f]{6})',self.style.get(name,''))
        if not old: return False
        family=[one for one in self.style if re.fullmatch(name+r'\d?',one) or name=='hair' and one=='brow']
        was,now,new=lab(old[1]),lab(color),{}
        for one in family:
            for shade in re.findall('#[0-9a-f]{6}',self.style[one]): new[shade]=rgb(*[n+v-w for n,v,w in zip(now,lab(shade),was)])
        for one,rules in self.style.items():
            if one in family or not re.match('(?:o|l|ink|line|skin|eye|glass)\\d?$',one) and re.sub('fill:','',rules) in new:
                self.style[one]=re.sub('#[0-9a-f]{6}',lambda c:new.get(c[0],c[0]),rules)
        return True
    def bring(self,name,other):
        """A group of another drawing, with its colours and what it refers to. Skin has the colour of this one."""
        got=other.get(name)
        if got is None: return ''
        skin=dict(zip([other.style.get(s,'') for s in ('skin','skin2')],('skin','skin2')))
        def own(found):
            names=[]
            for one in found[1].split():
                rules=other.style[one]
                if one in ('skin','skin2') or rules in skin and one not in self.style: one=skin.get(rules,one)
                elif self.style.get(one,rules)!=rules:
                    if re.search(rf'class="[^"]*\b{one}\b(?!-)',self.text) or one in self.taken: one='own-'+one
                    self.style[one]=rules
                else: self.style[one]=rules
                self.taken.add(one); names.append(one)
            return 'class="%s"'%' '.join(names)
        return re.sub('class="([^"]*)"',own,got)
    taken=set()
    def needs(self,text,other):
        """What the groups that came refer to."""
        more=''
        for name in set(re.findall(r'(?:href="#|url\(#)([\w-]+)',text)):
            if not self.find(name) and name+'"' not in more and other.get(name): one=self.bring(name,other); more+=one+'\n'+self.needs(one,other)
        return more
    def write(self,folder,name,note):
        used=set(' '.join(re.findall('class="([^"]*)"',self.text)).split())
        rules=[f'.{one}{{{rules}}}' for one,rules in self.style.items() if one in used]
        lines=['']
        for one in rules:
            if len(lines[-1])+len(one)>150: lines.append('')
            lines[-1]+=one
        text=re.sub(r'<style>.*?</style>',lambda _:'<style>\n'+'\n'.join(lines)+'\n</style>',self.text,count=1,flags=re.S)
        text=re.sub(r'<!--.*?-->',lambda _:f'<!-- {note} -->',text,count=1,flags=re.S)
        open(f'{ART}/{folder}/{name}.svg','w',encoding='utf-8').write(text)

def lay_down(drawing):
    """What is carried stays away."""
    for side in 'dul':
        drawing.put(f'tail-{side}',f'<g id="tail-{side}"/>')
        head=drawing.get(f'head-{side}')
        drawing.put(f'head-{side}',re.sub(rf'<path [^>]*class="(?:{CARRIED})\d?(?: o)?"[^>]*/>','',head))

def figure(name,head,clothes,colors,isbare,withs,note):
    one,other=Drawing('field',clothes),Drawing('field',head)
    for c,v in colors:
        for d in (one,other): d.paint(c,v)
    if head!=clothes:
        skin={one.style[s]:other.style[s] for s in ('skin','skin2') if s in one.style and s in other.style}
        one.style={c:r if c in ('eye','ink') else skin.get(r,r) for c,r in one.style.items()}
        if 'eye' in other.style: one.style['eye']=other.style['eye']
        for part in HEADS: one.put(part,'')
        if isbare: lay_down(other)
        came=''.join(one.bring(part,other)+'\n' for part in HEADS)
        one.text=one.text.replace('</defs>',came+'</defs>',1)
        one.text=one.text.replace('</defs>',one.needs(came,other)+'</defs>',1)
    elif isbare: lay_down(one)
    for part,whom in withs:
        other=Drawing('field',whom)
        for c,v in colors: other.paint(c,v)
        classes={'glasses':'glass','hat':'hat|band|plume'}.get(part)
        for side in 'dul' if classes else '':
            worn=re.findall(rf'<path [^>]*class="(?:{classes})\d?(?: o)?"[^>]*/>',other.get(f'head-{side}'))
            other.put(f'head-{side}','<g id="worn">'+''.join(worn)+'</g>')
            one.put(f'head-{side}',one.get(f'head-{side}')[:-4]+' '+one.bring('worn',other)[len('<g id="worn">'):-4]+'\n</g>')
            other.put('worn','')
    one.write('field',name,note+' Field sheet: 4 walking frames; down, up, left. Cell 60 x 78, foot point 30,73.')

def portrait(name,head,clothes,colors,isbare,withs,note):
    one,other=Drawing('portrait',head),Drawing('portrait',clothes)
    for c,v in colors:
        for d in (one,other): d.paint(c,v)
    if isbare:
        for part in re.findall(r'^\s*<(?:g|path)[^>]* id="([\w-]+)"',one.get('person').split('\n',1)[1]+(one.get('front') or ''),re.M):
            if part not in KEPT: one.put(part,'')
    if head!=clothes:
        for part in CLOTHES[2:]: one.put(part,'')
        for part in CLOTHES[:2]: one.put(part,f'<g id="{part}"/>')
        for part in CLOTHES[:2]:
            came=one.bring(part,other)
            if part=='neck': came+=''.join('\n'+one.bring(more,other) for more in CLOTHES[2:] if other.get(more))
            if not one.put(part,came): before='neck' if one.get('neck') else 'face'; one.put(before,came+'\n'+one.get(before))
            one.text=one.text.replace('<g id="person"',one.needs(came,other)+'<g id="person"',1)
    for part,whom in withs:
        other=Drawing('portrait',whom)
        for c,v in colors: other.paint(c,v)
        came=one.bring(part,other)
        if not came: continue
        if part in ('glasses','moustache','beard'):
            if not one.get('front'):
                one.text=one.text.replace('</defs>','<g id="front"></g>\n</defs>',1)
                one.text=re.sub(r'(<g id="\w+" transform="translate\([^\n]*)</g>',r'\1<use href="#front"/></g>',one.text)
            one.put('front',one.get('front')[:-4]+came+'</g>')
        else: one.put('person',one.get('person')[:-4]+came+'\n</g>')
        one.text=one.text.replace('<g id="person"',one.needs(came,other)+'<g id="person"',1)
    one.write('portrait',name,note)

def main(words):
    both=lambda one:(one.split('/')*2)[:2] if '/' not in one else one.split('/')
    name,head,words=words[0],words[1],words[2:]
    there=[f'{folder}/{name}.svg' for folder in ('field','portrait') if os.path.exists(f'{ART}/{folder}/{name}.svg')]
    if there: raise SystemExit(f"{' and '.join(there)}: there is one already, perhaps with work of somebody's hand. Delete it first, or take another name")
    clothes,colors,isbare,withs=head,[],False,[]
    while words:
        one=words.pop(0)
        if one=='in': clothes,isbare=words.pop(0),True
        elif one=='bare': isbare=True
        elif one=='with': part,_,whom=words[:3]; withs.append((part,whom)); words=words[3:]
        else: colors.append(one.split('='))
    note=name.replace('-',' ').capitalize()+'.'
    figure(name,both(head)[0],both(clothes)[0],colors,isbare,[(p,both(w)[0]) for p,w in withs],note)
    Drawing.taken=set()
    portrait(name,both(head)[1],both(clothes)[1],colors,isbare,[(p,both(w)[1]) for p,w in withs],note)
if len(sys.argv)<3: raise SystemExit(__doc__)
main(sys.argv[1:])
