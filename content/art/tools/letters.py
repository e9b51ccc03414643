#!/usr/bin/env python3
"""letters: draws the words of a list as shapes, so that drawings stay without text.  letters.py ui/words.txt ui/words.svg

A line of the list is: name, style, height of the letters, size of the picture (or - for as large as needed), text; tabs between.
"name*" makes one picture for each letter: name-0, name-1 ...  Needs the packages python3-fonttools and fonts-mplus."""
import re,sys
from fontTools.ttLib import TTFont
from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.pens.boundsPen import BoundsPen
FOLDER='/usr/share/fonts/opentype/'
# style: font, width of the edge, space between letters, slant, class of the edge, class of the letters, lower half in shade
STYLES={'plain':('mplus/Mplus1-Bold.otf',5,0,0,'edge','white',False),
'digit':('mplus/Mplus1-ExtraBold.otf',5,0,0,'edge','white',False),
'hit':('mplus/Mplus1-Black.otf',9,-1,.12,'edge','white',True),
'gold':('mplus/Mplus1-Black.otf',8,1,.08,'edge','gold',True),
'wide':('mplus/Mplus1-ExtraBold.otf',7,7,0,'edge','white',True),
'prompt':('mplus/Mplus1-ExtraBold.otf',7,2,0,'edge','white',True),
'word':('mplus/Mplus1-Black.otf',7,2,0,'edge','white',True)}
fonts={}
def font(name):
    if name not in fonts:
        f=TTFont(FOLDER+name,fontNumber=0); fonts[name]=(f,f.getGlyphSet(),f.getBestCmap(),f['head'].unitsPerEm)
    return fonts[name]
def n(v): return ('%.1f'%v).rstrip('0').rstrip('.').replace('-0','0') if abs(v)<.05 else ('%.1f'%v).rstrip('0').rstrip('.')
def draw(text,style,size,box):
    name,edge,track,slant,e,w,shade=STYLES[style]; f,glyphs,table,em=font(name); s=size/em
    place=[];x=0
    for c in text:
        if ord(c) not in table: raise SystemExit(f'{name} has no letter {c}')
        g=glyphs[table[ord(c)]]; place.append((g,x)); x+=g.width*s+track
    width=x-track; top=-.88*size; bottom=.12*size
    w0,h0=box or (round(width+2*edge+slant*size+2),round(size+edge+2))
    x0=(w0-width)/2-slant*.38*size; y0=(h0-(bottom-top))/2-top
    d=''
    for g,at in place:
        p=SVGPathPen(glyphs,ntos=n); g.draw(TransformPen(p,(s,0,slant*s,-s,x0+at,y0))); d+=p.getCommands()
    return w0,h0,d,edge,e,w,y0-.36*size if shade else None
def main(source,target):
    out=[];defs=[];x=y=row=0
    def put(key,text,style,size,box):
        nonlocal x,y,row
        w,h,d,edge,e,cls,half=draw(text,style,size,box)
        if x+w>1000: x,y,row=0,y+row+4,0
        shape=f'<use href="#{key}-shape"'; defs.append(f'<path id="{key}-shape" d="{d}"/>')
        body=f'{shape} class="{e}" style="stroke-width:{edge}"/>{shape} class="{cls}"/>'
        if half is not None:
            defs.append(f'<clipPath id="{key}-low"><path d="M0 {n(half)}H{w}V{h}H0z"/></clipPath>')
            body+=f'<g clip-path="url(#{key}-low)">{shape} class="{cls}2"/></g>'
        out.append(f'<g id="{key}" data-size="{w} {h}" transform="translate({x} {y})">{body}</g>'); x+=w+4; row=max(row,h)
    for line in open(source,encoding='utf-8'):
        cells=line.rstrip('\n').split('\t')
        if len(cells)<5 or line[0]=='#': continue
        key,style,size,box,text=cells; size=float(size); box=None if box=='-' else tuple(map(int,box.split('x')))
        if key.endswith('*'):
            for i,c in enumerate(text): put(f'{key[:-1]}-{i}',c,style,size,box)
        else: put(key,text,style,size,box)
    head=f'''<svg xmlns="http://www.w3.org/2000/svg" width="1004" height="{y+row}" viewBox="0 0 1004 {y+row}">
<!-- Words and digits as shapes. Made from {source.split('/')[-1]} by tools/letters.py: change the list, not this file. -->
<style>.edge{{fill:none;stroke:#241d3c;stroke-linejoin:round}}.white{{fill:#fff}}.white2{{fill:#dcdcee}}.gold{{fill:#fff0a8}}.gold2{{fill:#ffb63c}}</style>
'''
    open(target,'w',encoding='utf-8').write(head+'<defs>\n'+'\n'.join(defs)+'\n</defs>\n'+'\n'.join(out)+'\n</svg>\n')
if __name__=='__main__': main(*sys.argv[1:3]) if len(sys.argv)>2 else sys.exit(__doc__)
