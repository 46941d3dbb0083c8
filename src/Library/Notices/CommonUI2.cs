using Engine;
using KZRA.Core;
using OstrelExtra;
using Pooling = OstrelExtra.Pooling.Pooling;

/// <summary>Shows short notices, one after another.</summary>
public sealed class CommonUI2 : SingletonMono<CommonUI2>
{
    public SimpleNoticeTextView? simpleNoticeTextViewTemplate;

    /// <summary>The notices that still wait.</summary>
    public List<SimpleNoticeText> QueuedSimpleNoticeTexts { get; } = [];

    public SimpleNoticeTextView? CurrentSimpleNoticeText { get; private set; }

    public void QueueSimpleNoticeText(string text) => QueueSimpleNoticeText(new SimpleNoticeText { Text = text });

    public void QueueSimpleNoticeText(SimpleNoticeText? entry)
    {
        if (entry == null) return;
        QueuedSimpleNoticeTexts.Add(entry);
        this.WaitForNextFrame(AttemptSpawnNoticeText);
    }

    /// <summary>Shows the next notice, unless there is none or one is still to be seen.</summary>
    public void AttemptSpawnNoticeText()
    {
        if (!IsOn || CurrentSimpleNoticeText.Exists() || QueuedSimpleNoticeTexts.Count == 0) return;
        if (Pooling.Spawn(simpleNoticeTextViewTemplate, Transform) is not { } view) return;
        SimpleNoticeText entry = QueuedSimpleNoticeTexts[0];
        QueuedSimpleNoticeTexts.RemoveAt(0);
        CurrentSimpleNoticeText = view;
        // The window may have changed its size while the notice waited.
        entry.StartPosition ??= Transform.Position;
        view.Setup(entry);
        view.Animate(OnCurrentSimpleNoticeTextAnimated);
    }

    public void OnCurrentSimpleNoticeTextAnimated()
    {
        if (CurrentSimpleNoticeText.OrNull() is { } view)
        {
            CurrentSimpleNoticeText = null;
            view.TearDown();
            Pooling.DespawnOrDestroy(view);
        }
        this.WaitForNextFrame(AttemptSpawnNoticeText);
    }

    /// <summary>For trying out how notices of any length and speed look.</summary>
    public void QueueRandomSimpleNoticeText()
    {
        char[] letters = new char[GameRandom.Range(8, 50)];
        for (int i = 0; i < letters.Length; i++)
            letters[i] = GameRandom.Value < 0.1f ? '\n' : GameRandom.Value < 0.2f ? ' ' : 'A';
        SimpleNoticeText entry = new() { Text = new(letters) };
        if (GameRandom.Value < 0.35f) entry.OverrideDuration = 2;
        if (GameRandom.Value < 0.35f) entry.OverrideAnimationSpeed = 4;
        if (GameRandom.Value < 0.3f && UiRect is { } room)
            entry.StartPosition = room.PointToWorld(room.Rect.InnerLerp(new(GameRandom.Value, GameRandom.Value)));
        QueueSimpleNoticeText(entry);
    }

    // What was queued while it was off waits for this.
    protected override void OnEnabled() => this.WaitForNextFrame(AttemptSpawnNoticeText);
}
