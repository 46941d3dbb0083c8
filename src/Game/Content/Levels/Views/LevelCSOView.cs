namespace OstrelExtra.Composition;

public sealed class LevelCSOView : ValueCSOView<LevelCSO>
{
    public int MaxLevel => Data?.MaxLevel ?? 0;

    public int CurrentLevel => Data?.Level ?? 0;

    public int FinalLevel => Data?.FinalLevel ?? 0;

    public bool MaxedLevel => Data?.MaxedLevel ?? false;
}
