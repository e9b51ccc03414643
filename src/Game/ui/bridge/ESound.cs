namespace RoREZ.Config;

/// <summary>Sounds of the screens.</summary>
public enum ESound
{
    None = -1,
    OK,
    Cancel,
    Select,
    ItemUse,
    QClear,
    Max,
    NG = OK,
}
