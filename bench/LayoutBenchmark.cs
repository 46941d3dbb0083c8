/*
 * Builds a column of 75 cards with AddCard and times three kinds of frames on it: with a changed
 * width, with a layout asked for but nothing to move, and with no request at all. The three run on
 * the same list, and their difference shows what layout adds to a plain frame.
 */
using Engine;

namespace Bench;

/// <summary>A long list of cards, each of rows, a grid and texts that break: 1,500 rectangles.</summary>
internal static class LayoutBenchmark
{
    private const int Cards = 75;

    /// <summary>Stands for a text, whose own measuring is not the layout's time.</summary>
    private class Words : SceneComponent, ILayoutSize
    {
        public float PreferredWidth => 600;
        /// <summary>
        /// Height follows from width, as for text that wraps: at 250 wide, 600 / 250 = 2.4 gives 3
        /// lines, hence 102.
        /// </summary>
        public float PreferredHeight => MathF.Ceiling(600 / UiRect!.Size.X) * 34;
    }

    public static void Run()
    {
        using GameRun run = new();
        UiRect screen = Add<UiCanvas>(null), list = Add<UiColumn>(screen);
        list.Object.Add<UiFitter>().Height = Fit.Preferred;
        for (int i = 0; i < Cards; i++) AddCard(list);

        float width = 900;
        Measure.Repeat("All 1,500 rectangles laid out anew", limit: 5, warmUp: 300, count: 500, () =>
        {
            // Swings between 901 and 900, since 1800 - 900 + 1 = 901 and 1800 - 901 + 1 = 900; a
            // repeated width would change nothing.
            list.SetSize(0, width = 1800 - width + 1);
            run.Frame(1 / 60.0);
        });
        Measure.Repeat("The same with nothing to move", limit: 5, warmUp: 300, count: 500, () =>
        {
            list.MarkLayout();
            run.Frame(1 / 60.0);
        });
        Measure.Repeat("A frame without a change", limit: 0.1, warmUp: 300, count: 500, () => run.Frame(1 / 60.0));
    }

    /// <summary>20 rectangles.</summary>
    private static void AddCard(UiRect list)
    {
        // The card and its three parts make 4, the head's content 4, the chips 6 and the buttons 3
        // x 2 = 6.
        UiRect card = Add<UiColumn>(list);
        card.Object.Add<UiFitter>().Height = Fit.Preferred;
        card.Object.Add<UiLayoutItem>().FlexibleWidth = 1;
        UiRect head = Add<UiRow>(card), chips = Add<UiGrid>(card), buttons = Add<UiRow>(card);
        foreach (UiRect part in new[] { head, chips, buttons }) part.Object.Add<UiLayoutItem>().FlexibleWidth = 1;
        Add<UiImage>(head);
        Add<Words>(Add<UiColumn>(head));
        Add<Words>(head);
        for (int i = 0; i < 6; i++) Add<UiImage>(chips);
        for (int i = 0; i < 3; i++) Add<Words>(Add<UiRow>(buttons));
    }

    private static UiRect Add<T>(UiRect? parent) where T : SceneComponent, new()
    {
        SceneObject thing = SceneObject.NewRect("", parent?.Object);
        thing.Add<T>();
        return thing.UiRect!;
    }
}
