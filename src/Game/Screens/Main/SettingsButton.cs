using Engine;
using Varrow;

/// <summary>The gear on the main screen.</summary>
public sealed class SettingsButton : SceneComponent
{
    public void OnClick() => PopupController.Instance?.Show<SettingsPopup>();
}
