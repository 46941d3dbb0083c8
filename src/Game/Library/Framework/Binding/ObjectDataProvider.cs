using Engine;

namespace Varrow;

/// <summary>Lets bindings read any object or asset. They hear of it only when it is exchanged.</summary>
public sealed class ObjectDataProvider : ADataProvider
{
    [Authored] private EngineObject? _data;

    public EngineObject? Data
    {
        get => _data;
        set
        {
            _data = value;
            TriggerChanged(DataBinder.FlagAll);
        }
    }

    public override Type? GetDataType() => _data?.GetType();

    public override object? GetData() => _data;
}
