/// <summary>Lets parts of the main screen make room while a popup or a sheet shows.</summary>
public sealed class UITransitor_MainUI : CommonUIValues
{
    public List<UITransition_FadeSlide> transitions = [];

    public bool IsSheetOrPopupShowing => RecentlyHasPopup || InstantHasSheet;

    protected override void AfterValueChanged()
    {
        foreach (UITransition_FadeSlide transition in transitions) transition.ToggleAnimated(!IsSheetOrPopupShowing);
    }
}
