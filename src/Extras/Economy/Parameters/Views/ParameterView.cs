using Varrow.Idle;

namespace Varrow;

/// <summary>Follows a parameter.</summary>
public sealed class ParameterView : LifeCycleView<IParameter>
{
    public double Value => Data?.Value ?? 0;

    /// <summary>The name of the parameter, not of the object.</summary>
    public new string? Name => Data?.Name;

    public string? Description => Data?.Description;

    /// <summary>What comes in a minute, if the value comes in a second.</summary>
    public double ValueX60 => Value * 60;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Data, () => TriggerChanged(FlagStatic));
    }
}
