namespace RoREZ;

/// <summary>Who steps first in a frame. Everything else on a screen comes after these.</summary>
static class FrameOrder
{
    public const int Manager = -40, Focus = -30, Driver = -20, Views = -15, Controllers = -10;
}
