using Engine;

namespace Varrow;

/// <summary>Shows one text, or two with something between them: Level 3 -> Level 4.</summary>
public sealed class TextConnector : ATextFormatter
{
    [field: Authored] public string Param1 { get; set => Change(ref field, value); } = "";

    [field: Authored] public string Connector { get; set => Change(ref field, value); } = " -> ";

    [field: Authored] public string Param2 { get; set => Change(ref field, value); } = "";

    /// <summary>Whether the second text is shown.</summary>
    [field: Authored] public bool Connect { get; set => Change(ref field, value); }

    public override string Text => Connect ? Param1 + Connector + Param2 : Param1;
}
