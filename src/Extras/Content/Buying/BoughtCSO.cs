using KZRA.Core.CallbackLists;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Whether the player has bought something.</summary>
public sealed class BoughtCSO : BoolCSO
{
    /// <summary>Holds from waking up until the save is loaded.</summary>
    public bool defaultBought;

    /// <summary>Comes before the news of the value.</summary>
    public CallbackList<BoughtCSO> OnBoughtChanged { get; set; } = new();

    public bool Bought { get; private set; }

    public override bool Value => Bought;

    public void Buy() => SetBought(true);

    public void SetBought(bool bought)
    {
        if (bought == Bought) return;
        Bought = bought;
        OnBoughtChanged.Invoke(this);
        InvokeValueChanged();
    }

    protected override void DoReset()
    {
        base.DoReset();
        Bought = defaultBought;
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(nameof(Bought), Bought, false);

    protected override void DoLoad(PersistentData data) => Bought = data.Get<bool>(nameof(Bought));
}
