using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.StorageFeature;

/// <summary>
/// Shows every package of a storage. What arrives comes from where it was last seen, so packages go from hand to hand before the
/// player's eyes.
/// </summary>
public sealed class IStorage2View_Spawner : View<IStorage2>
{
    [Needed] public Transform spawnRoot = null!;

    public IStorage2ViewPackagePositioner? packagePositioner;

    /// <summary>Where packages come from that were never seen before, such as the end of a machine.</summary>
    public Transform? entrance;

    /// <summary>Where packages go that are not seen again, such as the mouth of a machine.</summary>
    public Transform? exit;

    private readonly List<Item> _activeItems = [], _leaving = [];
    private readonly List<IPackage2> _packages = [];
    private readonly List<Positioning> _positioningResults = [];
    private bool _markDirty, _isMoving;

    public IStorage2ViewPackagePositioner? Positioner => packagePositioner;

    /// <summary>The model that shows a package here; null if there is none yet.</summary>
    public View? FindView(IPackage2 package)
    {
        int index = IndexOf(_activeItems, package);
        return index < 0 ? null : _activeItems[index].View;
    }

    public void RefreshStorage()
    {
        _markDirty = false;
        RefreshInstances();
        UpdateLayout();
    }

    protected override void Follow(IStorage2 data)
    {
        EndWith(Clear);
        Listen(data.OnPackagesChanged, () => _markDirty = true);
        RefreshStorage();
        foreach (Item item in _activeItems) item.Land();
    }

    private void Clear()
    {
        foreach (Item item in _activeItems) item.Dispose();
        foreach (Item item in _leaving) item.Dispose();
        _activeItems.Clear();
        _leaving.Clear();
    }

    protected override void OnLateUpdate()
    {
        if (_isMoving) MoveItems();
        if (_markDirty && Data != null) RefreshStorage();
    }

    private void RefreshInstances()
    {
        HashSet<IPackage2> packages = Lend<HashSet<IPackage2>>.Take();
        packages.UnionWith(Data!.Packages);
        for (int i = _activeItems.Count - 1; i >= 0; i--)
            if (!packages.Contains(_activeItems[i].Package)) TakeAway(i);
        foreach (Item item in _activeItems) packages.Remove(item.Package);
        foreach (IPackage2 package in Data.Packages)
            if (packages.Contains(package)) _activeItems.Add(new(package, spawnRoot, entrance));
        Lend<HashSet<IPackage2>>.Return(packages);
    }

    /// <summary>Removes the uppermost of equal packages, whichever was meant: they look the same, and nothing above has to fall.</summary>
    private void TakeAway(int index)
    {
        int upper = _activeItems.FindLastIndex(_activeItems[index].LooksLike);
        Item left = _activeItems[index], last = _activeItems[upper];
        if (left.IsCarried) _activeItems[index] = last;
        else
        {
            left.Exchange(last);
            left = last;
        }
        _activeItems.RemoveAt(upper);
        if (exit.Exists() && left.LeaveTo(exit)) _leaving.Add(left);
        else left.Dispose();
    }

    private static int IndexOf(List<Item> items, IPackage2 package)
    {
        for (int i = 0; i < items.Count; i++)
            if (items[i].Package == package) return i;
        return -1;
    }

    private void UpdateLayout()
    {
        _isMoving = true;
        if (packagePositioner == null) return;
        _positioningResults.Clear();
        _packages.Clear();
        foreach (Item item in _activeItems) _packages.Add(item.Package);
        packagePositioner.CalculatePositionings(_packages, _positioningResults);
        packagePositioner.UpdateShadow(_packages);
        for (int i = 0; i < Math.Min(_activeItems.Count, _positioningResults.Count); i++) _activeItems[i].SetPlace(_positioningResults[i]);
    }

    private void MoveItems()
    {
        _isMoving = false;
        foreach (Item item in _activeItems) _isMoving |= item.Move();
        for (int i = _leaving.Count - 1; i >= 0; i--)
        {
            if (_leaving[i].Move()) continue;
            _leaving[i].Dispose();
            _leaving.RemoveAt(i);
        }
        _isMoving |= _leaving.Count > 0;
    }

    /// <summary>A package and the model that shows it, once its template is there. Moves along with the storage.</summary>
    private sealed class Item : IDisposable
    {
        private const float LeastSeconds = 0.3f, FlightSpeed = 45, MaximumFlightHeight = 1.5f, DropHeight = 2.4f;

        private readonly Transform _root;
        private readonly Transform? _entrance;
        private readonly PackageSights.Sight? _lastSeen;
        private readonly ISupplySelector<IView>? _look;
        private readonly SuppliedView? _model;
        private (Vector3 Position, Quaternion Rotation) _from, _to;
        private Vector3 _shownAt;
        private float _time, _duration, _flightHeight;
        private bool _isPlaced, _isLeaving;

        public Item(IPackage2 package, Transform root, Transform? entrance)
        {
            (Package, _root, _entrance) = (package, root, entrance);
            _lastSeen = PackageSights.Find(package);
            if (package.GetModel() is not { } model) return;
            _look = model.View;
            _model = new(model, root, resetTransform: false, usePooling: true, Show);
        }

        public IPackage2 Package { get; private set; }

        public View? View { get; private set; }

        /// <summary>Whether the same view can show both. Packages in work change their looks.</summary>
        public bool LooksLike(Item other) => other == this || (Package is Package2 && other.Package is Package2 && _look != null && _look == other._look);

        /// <summary>Lets each of the two show the other's package from now on.</summary>
        public void Exchange(Item other)
        {
            if (other == this) return;
            (bool isSeen, bool isOtherSeen) = (PackageSights.IsShownBy(Package, View), PackageSights.IsShownBy(other.Package, other.View));
            (Package, other.Package) = (other.Package, Package);
            // Another storage may have got it already.
            if (isOtherSeen && View.Exists()) PackageSights.Show(Package, View);
            if (isSeen && other.View.Exists()) PackageSights.Show(other.Package, other.View);
        }

        public void SetPlace(Positioning place)
        {
            (Vector3, Quaternion) to = ToLocal(place.Position, place.Rotation);
            if (_isPlaced && to == _to) return;
            Begin(_isPlaced ? Current : FindStart(place), to);
            _isPlaced = true;
        }

        /// <summary>Puts the view in its place at once, without a flight.</summary>
        public void Land()
        {
            _time = _duration;
            Apply();
        }

        /// <summary>False if it is not shown yet.</summary>
        public bool LeaveTo(Transform exit)
        {
            if (!View.Exists()) return false;
            _isLeaving = true;
            Begin(Current, (_root.PointFromWorld(exit.Position), Current.Rotation));
            return true;
        }

        /// <summary>Something else, such as a crane, has moved it since it was put there.</summary>
        public bool IsCarried => View.Exists() && View.Transform.LocalPosition != _shownAt;

        /// <summary>False once it is there; or elsewhere, if another storage has got it or somebody carries it.</summary>
        public bool Move()
        {
            if (IsCarried) _time = _duration;
            if (_time >= _duration || (_isLeaving && !PackageSights.IsShownBy(Package, View))) return false;
            _time += FrameTime.Step;
            Apply();
            return true;
        }

        public void Dispose()
        {
            if (View.Exists()) PackageSights.Leave(Package, View);
            _model?.Dispose();
            View = null;
        }

        private (Vector3 Position, Quaternion Rotation) Current =>
            View.Exists() ? (View.Transform.LocalPosition, View.Transform.LocalRotation) : _to;

        private void Begin((Vector3 Position, Quaternion Rotation) from, (Vector3 Position, Quaternion Rotation) to)
        {
            (_from, _to, _time) = (from, to, 0);
            float distance = Vector3.Distance(from.Position, to.Position);
            (_duration, _flightHeight) = (Math.Max(LeastSeconds, distance / FlightSpeed), Math.Min(MaximumFlightHeight, distance / 4));
            Apply();
        }

        private void Apply()
        {
            if (!View.Exists()) return;
            float part = _duration > 0 ? Math.Min(1, _time / _duration) : 1;
            Vector3 position = Vector3.Lerp(_from.Position, _to.Position, part);
            position.Y += _flightHeight * MathF.Sin(MathF.PI * part);
            View.Transform.LocalPosition = _shownAt = position;
            View.Transform.LocalRotation = Quaternion.Slerp(_from.Rotation, _to.Rotation, part);
        }

        private (Vector3, Quaternion) FindStart(Positioning place) =>
            _lastSeen is { } seen ? ToLocal(seen.Position, seen.Rotation)
            : ToLocal(_entrance.Exists() ? _entrance.Position : place.Position + new Vector3(0, DropHeight, 0), place.Rotation);

        private (Vector3, Quaternion) ToLocal(Vector3 position, Quaternion rotation) =>
            (_root.PointFromWorld(position), _root.Rotation.Inverse * rotation);

        private void Show(View view)
        {
            View = view;
            // A copy that was used before comes in the size that it had there, along other sides.
            view.Transform.LocalScale = Vector3.One;
            PackageSights.Show(Package, view);
            Apply();
        }
    }
}
