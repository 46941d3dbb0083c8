using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Shows a parameter as it is at the set-up.</summary>
public sealed class IParameterView : View<IParameter>
{
    public double Value => Data?.Value ?? 0;

    public string? ParameterName => Data?.Name;

    public string? Description => Data?.Description;
}
