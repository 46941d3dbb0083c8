using Varrow;

/// <summary>On a button that leads to the help desk: bindings can show that an answer has come.</summary>
public sealed class HelpshftView : ADataProvider
{
    public HelpshiftHelper HelpshiftHelper => HelpshiftHelper.Instance;

    public void OnClick() => HelpshiftHelper.OnClick();

    protected override void OnEnabled()
    {
        this.Listen(HelpshiftHelper.OnStatusChanged, TriggerChangedAll);
        HelpshiftHelper.RequestUnreadMessageCount();
    }
}
