using KZRA.Core.MVC;
using Varrow.Idle;

namespace Varrow;

/// <summary>Shows a parameter as it is at the set-up.</summary>
public sealed class IParameterView : View<IParameter>
{
    public double Value => Data?.Value ?? 0;

    /// <summary>The name of the parameter, not of the object.</summary>
    public new string? Name => Data?.Name;

    public string? Description => Data?.Description;
}
