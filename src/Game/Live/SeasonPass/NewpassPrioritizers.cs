using System.Diagnostics.CodeAnalysis;
using KZRA.Core;
using OstrelExtra.Composition;

/// <summary>Says which season pass comes next.</summary>
public abstract class ANewpassPrioritizer : ComposedSO, INewpassResetForOldpass
{
    /// <returns>False if it has none at the moment.</returns>
    public abstract bool GetNextPrioritizedPass([NotNullWhen(true)] out Newpass? pass);

    /// <summary>What the next run of the pass will be called; null leaves it to the pass.</summary>
    public virtual string? GetPassIterationID(Newpass pass) => null;

    /// <summary>Called when the pass that it has chosen begins.</summary>
    public virtual void AfterPassSelected(Newpass pass) { }

    /// <summary>Forgets all choices so far.</summary>
    public abstract void ResetForOldpass();
}

/// <summary>Lets passes follow each other for ever.</summary>
public sealed class NewpassPrioritizerDefault : ANewpassPrioritizer
{
    public string rotationName = "";
    public List<Newpass> passes = [];

    [field: Saved("RotationIndex")] public int RotationIndex { get; private set; }

    public override bool GetNextPrioritizedPass([NotNullWhen(true)] out Newpass? pass)
    {
        pass = Enumerable.Range(RotationIndex, passes.Count).Select(index => passes.GetRepeat(index)).FirstOrDefault(static next => next.Available.Meets);
        return pass != null;
    }

    public override string GetPassIterationID(Newpass pass) => $"{rotationName}_{RotationIndex}";

    public override void AfterPassSelected(Newpass pass) => RotationIndex++;

    public override void ResetForOldpass() => RotationIndex = 0;
}
