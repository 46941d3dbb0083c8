using Brackwen.Updating;

namespace OstrelExtra.Composition;

/// <summary>Depends on what tells too often of its changes, or not at all: it looks every three seconds.</summary>
public abstract class LookingBoolCSO : BoolCSO
{
    [Reset] private bool _value;

    public sealed override bool Value => _value;

    protected override bool DoHasPersistentData => false;

    protected abstract bool Look();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_3s), Refresh);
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
