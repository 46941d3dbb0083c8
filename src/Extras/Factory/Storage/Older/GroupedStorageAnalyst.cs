/// <summary>The figures of several storages as one.</summary>
public sealed class GroupedStorageAnalyst(IEnumerable<StorageAnalyst> analysts)
{
    /// <summary>
    /// Copied once, so a lazy sequence is not run again for each figure, and later changes to the
    /// caller's collection do not reach this group.
    /// </summary>
    private readonly StorageAnalyst[] _analysts = [.. analysts];

    public int TotalPushed => (int)_analysts.Sum(static analyst => analyst.PushedCount);

    public int TotalPopped => (int)_analysts.Sum(static analyst => analyst.PoppedCount);

    public float TotalApproxQueueTime => _analysts.Sum(static analyst => analyst.ApproxQueueTime);

    public float AvgTimePerAction => Mean(static analyst => analyst.AvgTimePerAction);

    public float QueueJamRatio => Mean(static analyst => analyst.QueueJamRatio);

    public float FullRatio => Mean(static analyst => analyst.FullRatio);

    public float UnoptimizedRatio => Mean(static analyst => analyst.UnoptimizedRatio);

    /// <summary>
    /// Each analyst weighs the same, however much passed through it: 0.2 and 0.6 give 0.4.
    /// DefaultIfEmpty makes the mean of no analysts 0, where Average alone would throw.
    /// </summary>
    private float Mean(Func<StorageAnalyst, float> figure) => _analysts.Select(figure).DefaultIfEmpty().Average();
}
