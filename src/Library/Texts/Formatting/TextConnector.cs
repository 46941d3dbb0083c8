using Engine;

namespace Varrow;

/// <summary>Shows one text, or two with something between them: Level 3 -> Level 4.</summary>
public sealed class TextConnector : ATextFormatter
{
    [Authored] private string _param1 = "";
    [Authored] private string _connector = " -> ";
    [Authored] private string _param2 = "";
    [Authored] private bool _connect;

    public string Param1 { get => _param1; set => Change(ref _param1, value); }

    public string Connector { get => _connector; set => Change(ref _connector, value); }

    public string Param2 { get => _param2; set => Change(ref _param2, value); }

    /// <summary>Whether the second text is shown.</summary>
    public bool Connect { get => _connect; set => Change(ref _connect, value); }

    public override string Text => _connect ? _param1 + _connector + _param2 : _param1;
}
