using Engine;
using KZRA.Core;
using OstrelExtra;
using OstrelExtra.Pooling;
using Varrow.Idle;

/// <summary>
/// Short effects in the world: what is earned rises from where it comes from, and what gets better sparkles. They end by
/// themselves. While this is off there are none.
/// </summary>
public sealed partial class FXController : SingletonMono<FXController>
{
    /// <summary>Amounts that begin nearer to one another can't be read: then only the first is written.</summary>
    private const float AmountRoom = 6;

    private readonly List<ParticleEffect> _liveFXs = [], _withAmount = [];

    public IReadOnlyList<ParticleEffect> LiveFXs => _liveFXs;

    /// <param name="value">Written on the effect, if above 0.</param>
    /// <param name="parent">Takes the effect along.</param>
    /// <returns>Null if there is no effect now, as from all others here.</returns>
    public ParticleEffect? SpawnCashFX(Vector3 position, double value, Transform? parent) =>
        SpawnValuedFX(CashFX, position, value < 1 ? value : Math.Floor(value), parent);

    /// <inheritdoc cref="SpawnCashFX"/>
    public ParticleEffect? SpawnCashFXIfVisible(Vector3 position, double value, Transform? parent)
    {
        Box around = new(position + new Vector3(0, 30, 0), new(20, 40, 20));
        bool isVisible = GameplayVariables.Instance.ActiveWorldCam.OrNull()?.normalCam.OrNull()?.Sees(around) ?? true;
        return isVisible ? SpawnCashFX(position, value, parent) : null;
    }

    /// <inheritdoc cref="SpawnCashFX"/>
    public ParticleEffect? SpawnCurrencyFX(Currency c, Vector3 position, double value, Transform? parent) =>
        SpawnValuedFX(TemplateOf(c), position, value, parent);

    public ParticleEffect? SpawnUpgradeFX(Transform? parent, Vector3 position, Vector3 eulerAngles, bool human) =>
        SpawnFX(human ? humanUpgradeFX : machineUpgradeFX, parent, position, eulerAngles);

    public ParticleEffect? SpawnEvolveFX(Transform? parent, Vector3 position, Vector3 eulerAngles) =>
        SpawnFX(machineEvolveFX, parent, position, eulerAngles);

    public ParticleEffect? SpawnForkliftUpgradeFX(Transform? parent, Vector3 position, Vector3 eulerAngles) =>
        SpawnFX(forkliftUpgradeFX, parent, position, eulerAngles);

    public ParticleEffect? SpawnForestTruckUpgradeFX(Transform? parent, Vector3 position, Vector3 eulerAngles) =>
        SpawnFX(forestTruckUpgradeFX, parent, position, eulerAngles);

    public ParticleEffect? SpawnGenericUpgradeFX(Transform? parent, Vector3 position) =>
        SpawnFX(genericUpgradeFX, parent, position, Vector3.Zero);

    public ParticleEffect? SpawnVillageBuildingUpgradeFX(Transform? parent, Vector3 position) =>
        SpawnFX(villageBuildingUpgradeFX, parent, position, Vector3.Zero);

    /// <summary>Takes away everything that belongs to the last world.</summary>
    public void ClearAll()
    {
        foreach (ParticleEffect effect in _liveFXs)
            if (effect.Exists()) effect.Object.Destroy();
        _liveFXs.Clear();
        foreach (ParticleEffect? template in AllFX)
            if (template.Exists()) Pooling.ClearPool(template, includeInstanceds: true);
        cashFX.Invalidate();
    }

    protected override void OnUpdate() => ParticleSpawner.DespawnEnded(_liveFXs);

    private ParticleEffect? SpawnValuedFX(ParticleEffect? template, Vector3 position, double value, Transform? parent)
    {
        ParticleEffect? effect = SpawnFX(template, parent, position, null);
        if (effect?.GetInChildren<BigTextSetter>(includeInactive: true) is not { } text) return effect;
        if (value > 0 && HasRoomForAmount(effect))
        {
            text.Data = new GameDouble(value < 10 ? value : Math.Round(value));
            _withAmount.Add(effect);
        }
        else text.DoSet("");
        return effect;
    }

    private bool HasRoomForAmount(ParticleEffect effect)
    {
        // It may have shown another one before.
        _withAmount.RemoveAll(other => other == effect || !_liveFXs.Contains(other));
        return !_withAmount.Exists(other => (other.Transform.Position - effect.Transform.Position).LengthSquared < AmountRoom * AmountRoom);
    }

    private ParticleEffect? SpawnFX(ParticleEffect? template, Transform? parent, Vector3 position, Vector3? eulerAngles)
    {
        if (!IsOn || !template.Exists() || Pooling.Spawn(template, parent) is not { } effect) return null;
        effect.Transform.Position = position;
        if (eulerAngles is { } angles) effect.Transform.EulerAngles = angles;
        effect.Play();
        _liveFXs.Add(effect);
        return effect;
    }
}
