using Engine;

/// <summary>Lets events show a text such as "+12" that rises from here.</summary>
public sealed class CommonUIFXCaller : SceneComponent
{
    /// <summary>Left out, it rises from this object.</summary>
    public Transform? customPosition;

    public void CallAmountFX(string text) => CommonUI.Current?.SpawnAmountText(text, (customPosition.OrNull() ?? Transform).Position);
}
