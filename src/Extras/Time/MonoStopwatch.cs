using Engine;

/// <summary>Adds up the time between wired events and writes it to the log.</summary>
public sealed class MonoStopwatch : SceneComponent
{
    /// <summary>{0} stands for the seconds.</summary>
    public string format = "XXX took {0} seconds";

    /// <summary>Whatever the speed of the game.</summary>
    public bool realtime = true;

    private bool _isCounting;

    public double Time { get; private set; }

    public void BeginNew()
    {
        Clear();
        Begin();
    }

    public void Begin() => _isCounting = true;

    public void Stop() => _isCounting = false;

    public void Clear() => Time = 0;

    public void Print() => Log.Info(string.Format(format, Time), this);

    protected override void OnUpdate()
    {
        if (_isCounting) Time += realtime ? FrameTime.RealStep : FrameTime.Step;
    }
}
