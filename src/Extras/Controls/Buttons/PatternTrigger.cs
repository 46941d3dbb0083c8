using Engine;

/// <summary>Does something when the numbers that buttons feed it end with a certain sequence.</summary>
public sealed class PatternTrigger : SceneComponent
{
    /// <summary>Separated by commas.</summary>
    public string pattern = "1,1,2,3,5,8,3,1,4,5";

    public DesignerEvent onTriggered = new();

    private readonly List<int> _input = [];

    public IReadOnlyList<int> Pattern { get; private set; } = [];

    public void Feed(int v)
    {
        _input.Add(v);
        if (!_input.TakeLast(Pattern.Count).SequenceEqual(Pattern)) return;
        _input.Clear();
        onTriggered.Invoke();
    }

    protected override void OnEnabled()
    {
        _input.Clear();
        Pattern = [.. pattern.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(int.Parse)];
    }
}
