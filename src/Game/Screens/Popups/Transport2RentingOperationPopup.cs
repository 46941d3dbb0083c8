using Brackwen.TransportFeature;
using Engine;
using Varrow;

/// <summary>What a borrowed transporter costs, and how long it stays.</summary>
public sealed class Transport2RentingOperationPopup : Popup
{
    [Needed] public Transport2RentingOperationView rentingOperationView = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        rentingOperationView.Setup(data as Transport2RentingOperation);
        EndWith(rentingOperationView.TearDown);
    }
}
