#!/usr/bin/env python3
"""poses: shows a battle figure in all poses. poses.py reina out.svg; poses.py doll-reina out.svg"""
import pathlib,re,sys
battle=pathlib.Path(__file__).parent.parent/'battle'
def posed(name):
    """The parts of a figure with the poses of its skeleton, as one drawing."""
    figure=(battle/f'{name}.svg').read_text()
    poses=(battle/('dolls.svg' if name.startswith('doll-') else 'people.svg')).read_text()
    parts=figure[figure.index('<style>'):figure.index('</defs>')+7]
    page=poses[:poses.index('>')+1]+'\n'+parts+poses[poses.index('</defs>')+7:]
    return re.sub(r'<use href="#([^"]+)"/>',lambda use:use[0] if f'id="{use[1]}"' in parts else '',page)
if __name__=='__main__':
    pathlib.Path(sys.argv[2]).write_text(posed(sys.argv[1]))
