/*
 * Joins up to two texts and calls the inherited Format after each property is set, even to the
 * same value. Text is computed from the fields on every read, so each setter stores its value
 * first.
 */
using Engine;

namespace Varrow;

/// <summary>Shows one text, or two with something between them: Level 3 -> Level 4.</summary>
public sealed class TextConnector : ATextFormatter
{
    [Authored] private string _param1 = "";
    [Authored] private string _connector = " -> ";
    [Authored] private string _param2 = "";
    [Authored] private bool _connect;

    public string Param1
    {
        get => _param1;
        set
        {
            _param1 = value;
            Format();
        }
    }

    public string Connector
    {
        get => _connector;
        set
        {
            _connector = value;
            Format();
        }
    }

    public string Param2
    {
        get => _param2;
        set
        {
            _param2 = value;
            Format();
        }
    }

    /// <summary>Whether the second text is shown.</summary>
    public bool Connect
    {
        get => _connect;
        set
        {
            _connect = value;
            Format();
        }
    }

    /// <summary>
    /// With Connect off, the connector and the second text are kept but left out, so "Level 3"
    /// stands alone until it is turned on again.
    /// </summary>
    public override string Text => _connect ? _param1 + _connector + _param2 : _param1;
}
