using GameFrameworkV1;

namespace Brackwen.Updating;

/// <summary>
/// The speed of everything that the service updates, in real time too: all wishes multiplied, or none while someone pauses.
/// </summary>
public sealed class UpdateServiceTimeScaler : IDisposable
{
    private const double BaseValue = 1;

    private readonly FollowedValues<INumber> _multipliers;
    private readonly List<object> _activePauses = [];
    private readonly BasicNumber _value = new(BaseValue);

    public UpdateServiceTimeScaler() => _multipliers = new(Recalc);

    public INumber Value => _value;

    public void AddMultiplier(INumber multiplier)
    {
        if (_multipliers.Add(multiplier)) Recalc();
    }

    public void RemoveMultiplier(INumber multiplier)
    {
        if (_multipliers.Remove(multiplier)) Recalc();
    }

    /// <summary>Asks for a pause. Whoever asks twice releases twice.</summary>
    public void RequestPause(object pauser)
    {
        _activePauses.Add(pauser);
        Recalc();
    }

    public void UnrequestPause(object pauser)
    {
        _activePauses.Remove(pauser);
        Recalc();
    }

    public void Dispose()
    {
        _multipliers.Clear();
        _activePauses.Clear();
    }

    private void Recalc()
    {
        double value = _activePauses.Count > 0 ? 0 : BaseValue;
        foreach (INumber multiplier in _multipliers) value *= multiplier.Value;
        _value.SetValue(value);
    }
}
