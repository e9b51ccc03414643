namespace RoREZ;

public enum ECursorMode
{
    None,

    /// <summary>The control has the focus: its cursor blinks.</summary>
    Select,

    /// <summary>The control was chosen: a steady picture.</summary>
    Decision,
}
