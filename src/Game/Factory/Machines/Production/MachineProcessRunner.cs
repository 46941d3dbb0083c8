using Brackwen.PackageFeature;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace Brackwen.MachineFeatureV2;

/// <summary>What the look of a machine says about its work.</summary>
/// <param name="OutputPoints">The parts of the work after which a product leaves.</param>
public sealed record MachineProcessRunnerControlData(MachineInputPackageBrokerConfig InputBrokerConfig, IReadOnlyList<float> OutputPoints);

/// <summary>Runs a machine: as many packages at once as it can take, in the time that it needs.</summary>
public sealed class MachineProcessRunner : IUpdatee
{
    private readonly List<MachineProcessThread> _processThreads = [];
    private readonly MachineOutputPackageManager _outputManager;
    private readonly MachineInputPackageManager _inputManager;
    private readonly MachineProductionModule _productionModule;
    private readonly Listening _listening = new();
    private MachineProcessRunnerControlData? _controlData;
    private SteadyNumber _busyShare = new(1);

    public MachineProcessRunner(MachineProductionModule productionModule)
    {
        _productionModule = productionModule;
        (_inputManager, _outputManager) = (new(productionModule), new(productionModule));
    }

    public CallbackList<MachineProcessRunner> OnProcessThreadsListChanged { get; set; } = new();
    public CallbackList<MachineProcessRunner> OnInputBrokerChanged { get; set; } = new();

    /// <summary>Raised when the machine has begun to work, or begins to wait for goods or for room.</summary>
    public CallbackList OnIsWorkingChanged { get; set; } = new();

    public IReadOnlyList<MachineProcessThread> ProcessThreads => _processThreads;
    public MachineInputPackageBroker? InputBroker => _inputManager.InputBroker;
    public bool IsRunning { get; private set; }
    public bool IsWorking { get; private set; }

    /// <summary>The machine stands still because nobody fetches what it makes.</summary>
    public bool IsHeldUp { get; private set; }

    /// <summary>The part of the last half minute in which it worked, 1 for a machine that has just begun.</summary>
    public float BusyShare => (float)_busyShare.Value;

    private float BrokerFraction => _controlData?.InputBrokerConfig is { useInputBroker: true } config ? config.durationFraction_OverProcessDuration : 0;

    /// <param name="packageValueCalculator">What the machine adds to the value of its products.</param>
    public void Setup(bool skipInputPackageValidation, ICalculator? packageValueCalculator)
    {
        _outputManager.LogValueCalculator = packageValueCalculator;
        _inputManager.Setup(skipInputPackageValidation);
        _listening.Begin(_productionModule.ProcessThreadsCount, FollowThreadsCount);
        _listening.Begin(_productionModule.ProcessDuration, FollowDuration);
        FollowThreadsCount();
    }

    public void TearDown()
    {
        _listening.End();
        foreach (MachineProcessThread thread in _processThreads) thread.StopRunning();
        _processThreads.Clear();
        _inputManager.TearDown();
    }

    public void StartRunning()
    {
        if (IsRunning)
        {
            Logger.Error<MachineProcessRunner>("ProcessRunner is already running");
            return;
        }
        IsRunning = true;
        foreach (MachineProcessThread thread in _processThreads) thread.StartRunning();
        Updater.Register(this);
    }

    /// <summary>Stops the machine. Its packages stay in it.</summary>
    public void StopRunning()
    {
        if (!IsRunning)
        {
            Logger.Error<MachineProcessRunner>("ProcessRunner is not running");
            return;
        }
        IsRunning = false;
        foreach (MachineProcessThread thread in _processThreads) thread.StopRunning();
        _inputManager.ReturnBrokerPackages();
        Updater.Unregister(this);
        TellHowBusy(0, false, 0);
    }

    /// <summary>Machines that people drive tell it themselves, as this does not run for them.</summary>
    /// <param name="part">The part of what the machine could work on at once, from 0 to 1.</param>
    /// <param name="isHeldUp">Something of it waits for room.</param>
    public void TellHowBusy(float part, bool isHeldUp, float seconds)
    {
        IsHeldUp = isHeldUp && part == 0;
        if (IsWorking != part > 0)
        {
            IsWorking = part > 0;
            OnIsWorkingChanged.Invoke();
        }
        _busyShare.Follow(part, seconds);
    }

    /// <summary>Tells it how the present look works; null where there is none.</summary>
    public void SetControlData(MachineProcessRunnerControlData? controlData)
    {
        _controlData = controlData;
        _inputManager.SetInputBroker(BrokerFraction > 0 ? new(controlData!.InputBrokerConfig) : null);
        FollowDuration();
        OnInputBrokerChanged.Invoke(this);
        AssignOutputPointsToThreads();
    }

    /// <summary>Empties the machine. To be called when nobody holds a package.</summary>
    public void Clear(Action empty)
    {
        bool wasRunning = IsRunning;
        if (wasRunning) StopRunning();
        empty();
        _inputManager.ClearPreExistingPackages();
        if (wasRunning) StartRunning();
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        InputBroker?.Update(dt);
        for (int i = 0; i < _processThreads.Count; i++) _processThreads[i].Update(dt);
        _outputManager.Update();
        _inputManager.Update();
        int working = _processThreads.Count(static thread => thread is { WorkingPackage: not null, IsPausedForOutput: false });
        TellHowBusy((float)working / Math.Max(_processThreads.Count, 1), _processThreads.Exists(static thread => thread.IsPausedForOutput), dt);
    }

    private void FollowThreadsCount()
    {
        int wanted = (int)_productionModule.ProcessThreadsCount.Value;
        while (_processThreads.Count < wanted)
        {
            MachineProcessThread thread =
                new(_inputManager, _outputManager, _productionModule.CashGiver.ResetCounter, OnOutput, _productionModule.HandleProcessComplete);
            // It begins when the machine starts again, as it does with each new look.
            _processThreads.Add(thread);
        }
        while (_processThreads.Count > wanted)
        {
            // Threads that are not shown go first.
            MachineProcessThread gone = _processThreads.Find(static thread => !thread.IsVisible) ?? _processThreads[0];
            gone.StopRunning();
            _processThreads.Remove(gone);
        }
        FollowDuration();
        AssignOutputPointsToThreads();
        OnProcessThreadsListChanged.Invoke(this);
    }

    private void FollowDuration()
    {
        float duration = (float)_productionModule.ProcessDuration.Value;
        InputBroker?.SetDuration(duration * BrokerFraction);
        foreach (MachineProcessThread thread in _processThreads) thread.SetProcessDuration(duration * (1 - BrokerFraction));
    }

    private void AssignOutputPointsToThreads()
    {
        IReadOnlyList<float> points = PrepareOutputPoints();
        foreach (MachineProcessThread thread in _processThreads) thread.SetOutputPoints(points);
    }

    /// <summary>The parts of the work after which a product leaves. If the machine's skin has none that fit, all products leave at the end.</summary>
    private IReadOnlyList<float> PrepareOutputPoints()
    {
        int count = Math.Max(_productionModule.OutputsPerProcess, 1);
        if (_controlData?.OutputPoints.Count == count) return _controlData.OutputPoints;
        if (_controlData != null)
            Logger.Error<MachineProcessRunner>("Machine has OutputsPerProcess={0} but skin {1} has only {2} output points",
                count, _controlData, _controlData.OutputPoints.Count);
        return [.. Enumerable.Repeat(1f, count)];
    }

    private void OnOutput(IPackage2 product)
    {
        _productionModule.HandlePackageOutput(product);
        _productionModule.CashGiver.TryGiveCashReward(product.BaseValue);
    }
}

/// <summary>Pays for products, a limited number of times until it is reset.</summary>
public sealed class MachineProcessCashGiver(ICurrency currency, int maxGiveCount, ICalculator cashCalculator)
{
    private int _giveCount;

    public CallbackList<MachineProcessCashGiver, double> OnGiveCashReward { get; set; } = new();

    public void ResetCounter() => _giveCount = 0;

    public void TryGiveCashReward(double packageValue)
    {
        if (_giveCount >= maxGiveCount) return;
        _giveCount++;
        double amount = cashCalculator.Calculate(packageValue);
        using (new ResourceContextual.AllScope(ResourceContextual.Work, ResourceContextual.Machines)) currency.AddAmount(amount);
        OnGiveCashReward.Invoke(this, amount);
    }
}
