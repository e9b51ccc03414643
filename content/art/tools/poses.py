#!/usr/bin/env python3
"""poses: shows a battle figure in all poses, or a motion as a strip with every 4th frame.
poses.py reina out.svg; poses.py doll-reina out.svg; poses.py reina out.svg attack-gun"""
import math,pathlib,re,sys
import xml.etree.ElementTree as ET
battle=pathlib.Path(__file__).parent.parent/'battle'
SVG='{http://www.w3.org/2000/svg}'
CURVES={'Sine':lambda t:1-math.cos(t*math.pi/2),'Quad':lambda t:t**2,'Cubic':lambda t:t**3,'Quart':lambda t:t**4,
        'Back':lambda t:t*t*(2.70158*t-1.70158)}
def skeleton(name): return 'dolls' if name.startswith('doll-') else 'people'
def posed(name):
    """The parts of a figure with the poses of its skeleton, as one drawing."""
    figure=(battle/f'{name}.svg').read_text()
    poses=(battle/f'{skeleton(name)}.svg').read_text()
    parts=figure[figure.index('<style>'):figure.index('</defs>')+7]
    page=poses[:poses.index('>')+1]+'\n'+parts+poses[poses.index('</defs>')+7:]
    return re.sub(r'<use href="#([^"]+)"/>',lambda use:use[0] if f'id="{use[1]}"' in parts else '',page)
def eased(curve,t):
    """The game's curves. Those that are not known here are straight."""
    way,shape=re.match(r'ease(InOut|In|Out)(.*)|',curve).groups()
    f=CURVES.get(shape,lambda t:t)
    return f(t) if way=='In' else 1-f(1-t) if way=='Out' else f(2*t)/2 if t<.5 else 1-f(2-2*t)/2
def numbers(joint):
    found={kind:[float(v) for v in re.split('[ ,]+',given)] for kind,given in re.findall(r'(\w+)\(([^)]*)\)',joint.get('transform',''))}
    return *found.get('translate',[0,0]),found.get('rotate',[0])[0],found.get('scale',[1])[0]
def between(a,b,t):
    """The pose on the way from one to another."""
    (x,y,turn,size),(x2,y2,turn2,size2)=numbers(a),numbers(b)
    turn2=turn+(turn2-turn+180)%360-180
    now=ET.Element(a.tag,(a if t<.5 else b).attrib)
    if a.tag==SVG+'g':
        now.set('transform','translate(%.2f %.2f) rotate(%.2f) scale(%.3f)'%tuple(p+(q-p)*t for p,q in ((x,x2),(y,y2),(turn,turn2),(size,size2))))
    now.extend(between(*pair,t) for pair in zip(a,b))
    return now
def strip(name,motion,every=4,width=200,height=300):
    page=ET.fromstring(posed(name))
    poses={pose.get('id'):pose for pose in page.findall(SVG+'g')}
    for pose in poses.values(): page.remove(pose)
    steps=[line.split('\t') for line in (battle/f'{skeleton(name)}.tsv').read_text().splitlines() if line.startswith(motion+'\t')]
    last,place,frame,shown=poses['idle-1'],(0,0),0,0
    for _,pose,frames,curve,forward,up,*_ in steps:
        target=float(forward),float(up)
        for i in range(int(frames)):
            frame+=1
            if frame%every: continue
            t=eased(curve,(i+1)/int(frames)); figure=between(last,poses[pose],t)
            dx,dy=(p+(q-p)*t for p,q in zip(place,target))
            figure.set('transform','translate(%.2f %.2f)'%(shown*width+130-dx,height-20-dy)); page.append(figure); shown+=1
        last,place=poses[pose],target
    for key,value in ('width',shown*width),('height',height),('viewBox',f'0 0 {shown*width} {height}'): page.set(key,str(value))
    ET.register_namespace('',SVG[1:-1])
    return ET.tostring(page,encoding='unicode')
if __name__=='__main__':
    name,out,*motion=sys.argv[1:]
    pathlib.Path(out).write_text(strip(name,*motion) if motion else posed(name))
