using Engine;
using KZRA.Core.MVC;

namespace Brackwen.TransportFeature;

/// <summary>Lets a fleet work on the roads of the scene, with a vehicle for each transporter.</summary>
public sealed class ITransport2GroupView_Operation : View<ITransport2Group>
{
    /// <summary>Copied for each transporter; its views show it.</summary>
    public SceneObject? vehicle;

    private readonly List<SceneObject> _vehicles = [];

    public Transport2OperationVM? OperationVM { get; private set; }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data == null) return;
        if (GetInParents<Transport2NodeGroup>() is not { } stops)
        {
            Log.Error($"{Data} has no roads: a Transport2NodeGroup is missing on the ground", this);
            return;
        }
        OperationVM = new(Data, stops);
        foreach (Transporter2VM vm in OperationVM.TransporterVMs)
        {
            if (!vehicle.Exists()) break;
            SceneObject copy = vehicle.Clone(Object);
            foreach (View<Transporter2VM> view in copy.GetAllInChildren<View<Transporter2VM>>(includeInactive: true)) view.Setup(vm);
            _vehicles.Add(copy);
        }
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        foreach (SceneObject copy in _vehicles)
        {
            if (!copy.Exists()) continue;
            foreach (View<Transporter2VM> view in copy.GetAllInChildren<View<Transporter2VM>>(includeInactive: true)) view.TearDown();
            copy.Destroy();
        }
        _vehicles.Clear();
        OperationVM?.Dispose();
        OperationVM = null;
    }
}
