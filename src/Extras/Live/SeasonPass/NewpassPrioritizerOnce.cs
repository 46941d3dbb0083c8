using System.Diagnostics.CodeAnalysis;
using Engine;
using OstrelExtra.Composition;

/// <summary>Lets a season pass come a single time, such as for a feast.</summary>
public sealed class NewpassPrioritizerOnce : ANewpassPrioritizer
{
    public string iterationID = "";
    [Needed] public Newpass targetPass = null!;
    [Needed] public BoolCSO selectCondition = null!;

    [field: Saved("PassSelected")] public bool PassSelected { get; private set; }

    public override bool GetNextPrioritizedPass([NotNullWhen(true)] out Newpass? pass)
    {
        pass = !PassSelected && selectCondition.Value ? targetPass : null;
        return pass != null;
    }

    public override string GetPassIterationID(Newpass pass) => iterationID;

    public override void AfterPassSelected(Newpass pass) => PassSelected = true;

    /// <summary>Lets the pass come once more.</summary>
    public void ResetSelected() => PassSelected = false;

    public override void ResetForOldpass() => ResetSelected();
}
