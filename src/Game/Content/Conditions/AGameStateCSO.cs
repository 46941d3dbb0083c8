using Brackwen.Updating;
namespace OstrelExtra.Composition;

/// <summary>A fact about the running game, reckoned anew whenever what it follows tells of a change.</summary>
public abstract class AGameStateCSO : BoolCSO
{
    [Reset] private bool _value;

    public override bool Value => _value;

    protected abstract bool Calculate();

    /// <summary>Listens to all that can change it with <see cref="Refresh"/>.</summary>
    protected abstract void Follow();

    protected void Refresh()
    {
        bool value = Calculate();
        if (value == _value) return;
        _value = value;
        InvokeValueChanged();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Follow();
        Refresh();
    }
}

/// <summary>Depends on what tells too often of its changes, or not at all: it looks every three seconds.</summary>
public abstract class LookingBoolCSO : AGameStateCSO
{
    protected override void Follow() => Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_3s), Refresh);
}

/// <summary>A number of the running game, reckoned anew whenever what it follows tells of a change.</summary>
public abstract class AGameStateDoubleCSO : DoubleCSO_RuntimeProxy
{
    /// <summary>The game knows it anew at every start.</summary>
    protected override bool DoHasPersistentData => false;
}
