using Engine;

namespace Varrow;

/// <summary>Goes through popups behind the loading screen, one in each frame: the first time takes much longer than the second.</summary>
public sealed class PopupsAhead : SceneComponent
{
    public List<NamedType<Popup>> popups = [];

    private int _next;

    protected override void OnUpdate()
    {
        if (_next < popups.Count && LoadUIStatics.IsLoadingMain) PopupController.Instance?.Rehearse(popups[_next++].Type);
    }
}
