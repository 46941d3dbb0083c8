using Brackwen.MachineFeatureV2.CustomTimeline;
using Brackwen.PackageFeature;
using KZRA.Core.CallbackLists;

namespace Brackwen.MachineFeatureV2;

/// <summary>
/// One of the packages that a machine works on at once. It asks for a package, works on it, and stops at each output point until the
/// product is out. With the last one the package is used up.
/// </summary>
public sealed class MachineProcessThread(
    MachineInputPackageManager inputManager, MachineOutputPackageManager outputManager, Action onBeginWaitingForInput,
    Action<IPackage2> onOutput, Action onProcessFinish) : IMachineInputPackageRequest, IMachineOutputPackageRequest
{
    private readonly TimeRunner _timeRunner = new();
    private IReadOnlyList<float> _outputPoints = [1];
    private Steps _step;
    private int _outputIndex;
    private float _processDuration, _headStart;

    private enum Steps { Stopped, WaitsForInput, Works, WaitsForOutput }

    /// <summary>The flag says that the next package begins, so that nothing has to run back.</summary>
    public CallbackList<MachineProcessThread, bool> OnNormalizedTimeChanged { get; set; } = new();
    public CallbackList<MachineProcessThread> OnWorkingPackageChanged { get; set; } = new();
    public CallbackList<MachineProcessThread, IPackage2> OnProduced { get; set; } = new();
    public CallbackList<MachineProcessThread> OnIsWaitingForOutputChanged { get; set; } = new();

    /// <summary>Threads that are seen at work get their packages first.</summary>
    public int Priority => IsVisible ? 1 : 0;
    public bool IsVisible { get; private set; }

    /// <summary>The work rests because its product finds no room.</summary>
    public bool IsPausedForOutput { get; private set; }
    public float NormalizedTime { get; private set; }
    public ProgressPackage2? WorkingPackage { get; private set; }
    ProgressPackage2 IMachineOutputPackageRequest.ProcessPackage => WorkingPackage!;
    public bool IsFinalOutput => _outputIndex == _outputPoints.Count - 1;

    private bool HasWorkToDo => _outputIndex < _outputPoints.Count;

    public void SetVisible(bool visible)
    {
        IsVisible = visible;
        if (_step != Steps.WaitsForInput) return;
        inputManager.RemoveInputRequest(this);
        inputManager.EnqueueInputRequest(this);
    }

    /// <param name="outputPoints">The parts of the work after which a product leaves, the last one at the end.</param>
    public void SetOutputPoints(IReadOnlyList<float> outputPoints) => _outputPoints = outputPoints;

    public void SetProcessDuration(float duration)
    {
        _processDuration = duration;
        _timeRunner.SetDuration(duration);
    }

    public void StartRunning() => AskForInput();

    /// <summary>The machine keeps the package, and works on it first when it runs again.</summary>
    public void StopRunning()
    {
        _step = Steps.Stopped;
        _timeRunner.CancelRun();
        inputManager.RemoveInputRequest(this);
        outputManager.RemoveOutputRequest(this);
        if (WorkingPackage is { } package) inputManager.MarkPackagesAsPreExisting([package]);
        WorkingPackage = null;
        SetIsPausedForOutput(false);
    }

    public void Update(float step)
    {
        if (_step == Steps.WaitsForInput) _headStart = 0;
        else if (_step == Steps.WaitsForOutput) SetIsPausedForOutput(!outputManager.CheckCanOutput());
        else if (_step == Steps.Works && _processDuration > 0)
        {
            if (!_timeRunner.IsRunning) _timeRunner.Run(_processDuration, _processDuration * GetDone() + _headStart);
            _timeRunner.Update(step);
            Work();
        }
    }

    public void OnReceiveInputPackage(ProgressPackage2 package)
    {
        WorkingPackage = package;
        // Saved packages know which products they have given already.
        _outputIndex = Math.Clamp((int)(package.Progress * _outputPoints.Count + 0.001f), 0, _outputPoints.Count - 1);
        _step = Steps.Works;
        OnWorkingPackageChanged.Invoke(this);
    }

    public void OnOutputPackageDone(IPackage2 outputPackage)
    {
        SetIsPausedForOutput(false);
        OnProduced.Invoke(this, outputPackage);
        bool isFinal = IsFinalOutput;
        _outputIndex++;
        _step = Steps.Works;
        if (!isFinal) WorkingPackage!.SetProgress((float)_outputIndex / _outputPoints.Count);
        onOutput(outputPackage);
        if (!isFinal) return;
        WorkingPackage = null;
        OnWorkingPackageChanged.Invoke(this);
        onProcessFinish();
        if (_step == Steps.Works) Work();
    }

    /// <summary>What the package shows of the work. It never looks as if it had given more products than it has.</summary>
    public void ShowProgress(float normalizedTime)
    {
        float part = 1f / _outputPoints.Count;
        WorkingPackage?.SetProgress(Math.Clamp(normalizedTime, _outputIndex * part, (_outputIndex + 0.99f) * part));
    }

    /// <summary>What would come out now, for display. Whoever gets it destroys it.</summary>
    public IPackage2? CreateInMemoryFakeOutputPackage() =>
        WorkingPackage == null ? null : outputManager.CreateInMemoryFakeOutputPackage(WorkingPackage);

    private float GetDone() => _outputIndex > 0 ? _outputPoints[_outputIndex - 1] : 0;

    private void Work()
    {
        float time = _timeRunner.NormalizedTime;
        if (HasWorkToDo && time >= _outputPoints[_outputIndex])
        {
            ShowTime(_outputPoints[_outputIndex], false);
            _step = Steps.WaitsForOutput;
            outputManager.EnqueueOutputRequest(this);
            return;
        }
        ShowTime(time, false);
        if (time < 1) return;
        ShowTime(0, true);
        // What a frame took too long counts for the next package, or slow computers would earn less.
        _headStart = Math.Min(_timeRunner.Overtime, _processDuration);
        _timeRunner.CancelRun();
        AskForInput();
    }

    private void AskForInput()
    {
        _step = Steps.WaitsForInput;
        inputManager.EnqueueInputRequest(this);
        onBeginWaitingForInput();
    }

    private void ShowTime(float normalizedTime, bool resetVisual)
    {
        NormalizedTime = normalizedTime;
        OnNormalizedTimeChanged.Invoke(this, resetVisual);
    }

    private void SetIsPausedForOutput(bool isPaused)
    {
        if (isPaused == IsPausedForOutput) return;
        IsPausedForOutput = isPaused;
        OnIsWaitingForOutputChanged.Invoke(this);
    }
}
