using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using KZRA.Core.CallbackLists;

namespace Brackwen.MachineFeatureV2;

/// <summary>Someone in a machine waits for a package.</summary>
public interface IMachineInputPackageRequest
{
    /// <summary>Machines with a higher number are served first.</summary>
    int Priority { get; }
    void OnReceiveInputPackage(ProgressPackage2 package);
}

/// <summary>Gets packages for a machine: those that lie in it already, then those that wait before it.</summary>
public sealed class MachineInputPackageManager(IMachineProductionModule productionModule)
{
    private readonly List<ProgressPackage2> _preExistingPackages = [];
    private readonly List<IMachineInputPackageRequest> _inputRequests = [];
    private readonly Listening _toBroker = new();

    public CallbackList<MachineInputPackageManager> OnPreExistingPackagesChanged { get; set; } = new();

    /// <summary>In the machine, and not worked on at the moment.</summary>
    public IReadOnlyList<ProgressPackage2> PreExistingPackages => _preExistingPackages;

    public MachineInputPackageBroker? InputBroker { get; private set; }

    /// <param name="skipInputPackageValidation">The machine may hold other products than it takes in.</param>
    public void Setup(bool skipInputPackageValidation)
    {
        IStorage2 storage = productionModule.MachineStorage;
        if (!skipInputPackageValidation)
        {
            IPackage2[] valid = [.. storage.Packages.Select(ToInputPackage)];
            if (!valid.SequenceEqual(storage.Packages)) storage.ReplacePackages(valid);
        }
        _preExistingPackages.Clear();
        MarkPackagesAsPreExisting(storage.Packages.OfType<ProgressPackage2>());
    }

    public void TearDown()
    {
        SetInputBroker(null);
        _inputRequests.Clear();
        _preExistingPackages.Clear();
    }

    /// <summary>What the former one was bringing goes back to those that lie in the machine.</summary>
    public void SetInputBroker(MachineInputPackageBroker? inputBroker)
    {
        ReturnBrokerPackages();
        _toBroker.End();
        InputBroker = inputBroker;
        _toBroker.Begin(inputBroker?.OnDropPackages, OnDropPackages);
    }

    public void ReturnBrokerPackages() => MarkPackagesAsPreExisting(InputBroker?.TakeBack() ?? []);

    public void MarkPackagesAsPreExisting(IEnumerable<ProgressPackage2> packages)
    {
        int before = _preExistingPackages.Count;
        _preExistingPackages.AddRange(packages.Except(_preExistingPackages));
        if (_preExistingPackages.Count != before) OnPreExistingPackagesChanged.Invoke(this);
    }

    public void ClearPreExistingPackages()
    {
        _preExistingPackages.Clear();
        OnPreExistingPackagesChanged.Invoke(this);
    }

    public void EnqueueInputRequest(IMachineInputPackageRequest inputRequest)
    {
        int index = _inputRequests.Count;
        while (index > 0 && _inputRequests[index - 1].Priority < inputRequest.Priority) index--;
        _inputRequests.Insert(index, inputRequest);
    }

    public void RemoveInputRequest(IMachineInputPackageRequest inputRequest) => _inputRequests.Remove(inputRequest);

    public void Update()
    {
        if (InputBroker == null)
        {
            Serve(0);
            return;
        }
        if (_inputRequests.Count == 0 || (InputBroker.IsRunning && InputBroker.HasDropped)) return;
        int carried = InputBroker.Mode == MachineInputBrokerMode.OneRun_MultiplePackages ? _inputRequests.Count : 1;
        while (InputBroker.Packages.Count < Math.Min(carried, _inputRequests.Count) && TakePackage() is { } package)
        {
            // What has been worked on already is in the machine for good.
            if (package.Progress > 0) Hand(package, 0);
            else InputBroker.AttachPackage(package);
        }
        if (InputBroker.Mode == MachineInputBrokerMode.OneRun_OnePackage_AutoOtherPackages) Serve(InputBroker.Packages.Count);
    }

    /// <param name="first">The first request to serve. Requests before it wait for what the broker brings.</param>
    private void Serve(int first)
    {
        while (_inputRequests.Count > first && TakePackage() is { } package) Hand(package, first);
    }

    private void Hand(ProgressPackage2 package, int index)
    {
        IMachineInputPackageRequest request = _inputRequests[index];
        _inputRequests.RemoveAt(index);
        request.OnReceiveInputPackage(package);
    }

    private ProgressPackage2? TakePackage()
    {
        if (_preExistingPackages.Count > 0)
        {
            ProgressPackage2 known = _preExistingPackages[0];
            _preExistingPackages.RemoveAt(0);
            OnPreExistingPackagesChanged.Invoke(this);
            return known;
        }
        return productionModule.TakeIn();
    }

    private ProgressPackage2 ToInputPackage(IPackage2 package) =>
        MachinePackagesHelper.ConvertToInputPackage(package, productionModule.InputPackageMapping);

    /// <summary>Hands the packages to the requests that wait; packages that are left over stay in the machine.</summary>
    private void OnDropPackages(MachineInputPackageBroker broker, IReadOnlyList<ProgressPackage2> packages)
    {
        foreach (ProgressPackage2 package in packages)
        {
            if (_inputRequests.Count > 0) Hand(package, 0);
            else MarkPackagesAsPreExisting([package]);
        }
    }
}
