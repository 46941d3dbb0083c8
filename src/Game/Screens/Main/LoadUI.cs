using Engine;

/// <summary>The screens that hide the game while it is not ready. They stay from one scene to the next.</summary>
public sealed class LoadUI : SceneComponent
{
    /// <summary>While the game starts.</summary>
    public SceneObject main = null!;

    /// <summary>While another player's data takes the place of this one's.</summary>
    public SceneObject? reloadData;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnEnabled()
    {
        LoadUIStatics.OnChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => LoadUIStatics.OnChanged -= Refresh;

    private void Refresh()
    {
        main.Active = LoadUIStatics.IsLoadingMain;
        reloadData.OrNull()?.Active = LoadUIStatics.IsReloading;
    }
}
