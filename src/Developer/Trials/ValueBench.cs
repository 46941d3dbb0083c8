/*
 * Passes the result of a comparison and the size of a set on to designer events while enabled.
 * Handlers are attached in OnEnabled and detached in OnDisabled, so that enabling again doesn't
 * report twice.
 */
using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>Tells whether one value of a scene reaches another, and how many objects a set has.</summary>
public sealed class ValueBench : SceneComponent
{
    public ValueComparison<MonoFloatValueWrapper, MonoFloatValueWrapper> comparison = new();
    public DesignerEvent<bool>? onCompared;
    [Needed] public GameObjectRuntimeSet set = null!;
    public DesignerEvent<int>? onCounted;

    protected override void OnEnabled()
    {
        // Attached before Setup, so that a result raised during it is heard too.
        comparison.OnResultChanged += TellResult;
        comparison.Setup();
        set.OnSetChanged += TellCount;
        // The set reports only changes, so the first count is told by hand.
        TellCount();
    }

    protected override void OnDisabled()
    {
        comparison.CleanUp();
        comparison.OnResultChanged -= TellResult;
        set.OnSetChanged -= TellCount;
    }

    private void TellResult() => onCompared?.Invoke(comparison.IsTrue);

    private void TellCount() => onCounted?.Invoke(set.list.Count);
}
