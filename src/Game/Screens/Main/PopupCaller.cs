using Engine;
using KZRA.Core.MVC;
using OstrelExtra.DataArchitecture;
using Varrow;

/// <summary>Opens a popup at once. Buttons call it.</summary>
public sealed class PopupCaller : SceneComponent
{
    /// <summary>A popup of its own; without it, the one that the controller knows by <see cref="typeName"/>.</summary>
    public Popup? popup;

    public NamedType<Popup>? typeName;

    /// <summary>Left out, the popup belongs to the game's main controller.</summary>
    public NamedType<AbstractPopupController>? controllerType;

    public bool dismissCurrent = true;
    public bool pauseCurrent = true;

    /// <summary>The popup gets what this view shows.</summary>
    public View? popupDataView;

    /// <summary>The popup gets this, unless it gets the data of a view.</summary>
    public ParamBundle? popupData;

    public Type? PopupType => typeName?.Type;

    public AbstractPopupController? Controller => controllerType == null
        ? PopupController.Instance
        : controllerType.Type.GetProperty("Instance")?.GetValue(null) as AbstractPopupController ?? PopupController.Instance;

    public object? GetPopupData() => popupDataView.Exists() ? popupDataView.GenericData : popupData?.GetValue();

    public void CallPopup()
    {
        if (popup.OrNull() is { } own) Controller?.Show(own, true, GetPopupData(), dismissCurrent, pauseCurrent);
        else if (PopupType is { } type) Controller?.Show(type, true, GetPopupData(), dismissCurrent, pauseCurrent);
        else Logger.Error<PopupCaller>("Invalid PopupType");
    }

    public void CallIfNotShowing()
    {
        if (PopupType is { } type && !type.IsInstanceOfType(Controller?.Container.Current)) CallPopup();
    }

    public void SetPopupDataObject(EngineObject? data) => popupData = new(data);
}
