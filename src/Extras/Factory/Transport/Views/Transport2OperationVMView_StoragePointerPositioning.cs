using Brackwen.StorageFeature;
using Brackwen.ViewRegistryFeature;
using Engine;
using KZRA.Core.MVC;

namespace Brackwen.TransportFeature;

/// <summary>
/// Moves a stop to where its storage is served now, if an <see cref="IStorage2PointerView_PointerPositioningProvider"/> says so. The others stay.
/// </summary>
public sealed class Transport2OperationVMView_StoragePointerPositioning : View<Transport2OperationVM>
{
    private IViewRegistry? _places;
    private bool _hasNewPlaces;

    protected override void Follow(Transport2OperationVM data)
    {
        _places ??= GetInParents<IViewRegistry>(includeInactive: true);
        _hasNewPlaces = true;
        Listen(_places?.OnViewListChanged, () => _hasNewPlaces = true);
        Listen(data.OnBeforeContinueOperate, PlaceAll);
        foreach (Transport2OperationVM.StoragePointerWrapper wrapper in data.StoragePointerWrappers) Listen(wrapper.StoragePointer.OnStorageChanged, Place);
        IBroadcastService news = data.TransportGroup.GameServices.BroadcastService;
        Listen(news.News<Storage2PointerBroadcastData_PositioningChange>(), OnMoved);
        PlaceAll();
    }

    private void OnMoved(Storage2PointerBroadcastData_PositioningChange news) => Place(news.StoragePointer);

    private void PlaceAll()
    {
        if (!_hasNewPlaces) return;
        _hasNewPlaces = false;
        foreach (Transport2OperationVM.StoragePointerWrapper wrapper in Data!.StoragePointerWrappers) Place(wrapper.StoragePointer);
    }

    /// <summary>Where a fleet both fetches and brings, the first of the two counts.</summary>
    private void Place(IStorage2Pointer pointer)
    {
        IStorage2PointerView_PointerPositioningProvider? provider =
            _places?.Views.OfType<IStorage2PointerView_PointerPositioningProvider>().FirstOrDefault(view => view.Data == pointer);
        Transport2OperationVM.StoragePointerWrapper stop = Data!.StoragePointerWrappers.FirstOrDefault(wrapper => wrapper.StoragePointer == pointer);
        if (provider == null || stop.Node == null) return;
        Vector3 place = (stop.Action == Storage2Action.Pop ? provider.PopPositioning : provider.PushPositioning).Position;
        if (stop.Node.Transform.Position == place) return;
        stop.Node.Transform.Position = place;
        stop.Node.InvokeOnChanged();
        Data.NodeWorker.Forget();
    }
}
