using Varrow.Idle;

/// <summary>Lends the player's choppers strength for as long as the tutorial wants.</summary>
public sealed class TutorialParameters : Parameters
{
    public double damage = 3;
    public Varrow.Idle.Activator activator = new();

    private readonly Parameter _damage;

    public TutorialParameters() => _damage = Number("TutoChopperDamage", 1);

    public void ApplyTutorDamage(bool apply) => activator.Activate(apply);

    public void DelayDeactivate(float seconds) => Executor.Instance.Delay(seconds, () => ApplyTutorDamage(false));

    protected override void Setup()
    {
        base.Setup();
        _damage.Value = damage;
    }

    protected override void TearDown()
    {
        base.TearDown();
        ApplyTutorDamage(false);
    }
}
