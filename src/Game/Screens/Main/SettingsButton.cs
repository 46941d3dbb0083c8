using Engine;
using Varrow;

public sealed class SettingsButton : SceneComponent
{
    public void Open() => PopupController.Instance?.Show<SettingsPopup>();
}
