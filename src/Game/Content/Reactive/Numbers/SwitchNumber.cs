/*
 * Follows a flag and two numbers and stores the value of the number that the flag selects. A
 * change in the unselected number also runs Choose, but stores an equal value and so tells nobody.
 */
namespace GameFrameworkV1;

/// <summary>One of two numbers, as a flag says. It can be wired anew; until then the last value stays.</summary>
public sealed class SwitchNumber : StoredNumber
{
    private (IBool Condition, INumber True, INumber False)? _wired;

    public SwitchNumber() { }

    public SwitchNumber(IBool condition, INumber numberTrue, INumber numberFalse) => Initialize(condition, numberTrue, numberFalse);

    public void Initialize(IBool condition, INumber numberTrue, INumber numberFalse)
    {
        // Unsubscribes from the former sources first, or they would go on triggering Choose after
        // the rewiring.
        Cleanup();
        _wired = (condition, numberTrue, numberFalse);
        condition.OnValueChanged += Choose;
        numberTrue.OnValueChanged += Choose;
        numberFalse.OnValueChanged += Choose;
        Choose();
    }

    public void Cleanup()
    {
        if (_wired is not { } wired) return;
        _wired = null;
        wired.Condition.OnValueChanged -= Choose;
        wired.True.OnValueChanged -= Choose;
        wired.False.OnValueChanged -= Choose;
    }

    public override void Dispose() => Cleanup();

    private void Choose()
    {
        if (_wired is { } wired) Store((wired.Condition.Value ? wired.True : wired.False).Value);
    }
}
