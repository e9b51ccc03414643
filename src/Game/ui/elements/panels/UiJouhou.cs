/*
 * Fetches TEXT1 and TEXT2 once in OtherInit and hands them out for callers to write to directly;
 * until then both are null.
 */
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A line with a name and a number.</summary>
public sealed class UiJouhou : MappedObject
{
    public UiJouhou() { }

    public UiJouhou(UiMapper mapper) : base(mapper) { }

    public UiText Text_name { get; private set; } = null!;

    public UiText Text_num { get; private set; } = null!;

    protected override void OtherInit() => (Text_name, Text_num) = (Mapper.Get<UiText>("TEXT1"), Mapper.Get<UiText>("TEXT2"));
}
