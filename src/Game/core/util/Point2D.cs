namespace Pnt;

public struct Point2D(int x, int y)
{
    public int x = x, y = y;
}
