using KZRA.Core.MVC;

/// <summary>Gives other views the <see cref="CurrentPass"/> of a manager, and tells them when it changes.</summary>
public sealed class NewpassManagerView : View<ANewpassManager>
{
    public Newpass? CurrentPass => Data?.CurrentPass;

    protected override void Follow(ANewpassManager data) => Listen(data.OnCurrentPassChanged, TriggerChangedAll);
}
