using Brackwen.Updating;

namespace OstrelExtra.Composition;

/// <summary>Depends on what tells too often of its changes, or not at all: it looks every three seconds.</summary>
public abstract class LookingBoolCSO : BoolCSO, IUpdatable
{
    [Reset] private bool _value;

    public sealed override bool Value => _value;

    protected override bool DoHasPersistentData => false;

    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed) => Refresh();

    protected abstract bool Look();

    protected override void DoResume()
    {
        base.DoResume();
        GameServices.UpdateService.Register(UpdatePhase.Normal_3s, this);
        EndWith(() => GameServices.UpdateService.Unregister(UpdatePhase.Normal_3s, this));
        Refresh();
    }

    protected void Refresh()
    {
        bool value = Look();
        if (value == _value) return;
        _value = value;
        InvokeValueChanged();
    }
}
