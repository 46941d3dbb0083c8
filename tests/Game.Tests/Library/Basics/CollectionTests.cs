/*
 * Pins down the collection helpers: index lookup, seeded and random picking, editing lists in
 * place, cutting and weaving sequences, grids and an LRU cache. Expected values are written out in
 * full, so the order of results is part of the contract wherever a sequence is compared. Helpers
 * that draw random numbers read a shared generator, which the tests for shuffling and weights seed
 * first to be repeatable.
 */
using Engine;
using KZRA.Core;

namespace Game.Tests.Library;

public class CollectionTests
{
    /// <summary>
    /// These arrays are shared by the tests, so a test that edits in place must copy them first, as
    /// the one for Shift does.
    /// </summary>
    private static readonly string[] Three = ["a", "b", "c"], Four = ["a", "b", "c", "d"];

    /// <summary>
    /// Repeating takes the index modulo the length of three, also below zero: -4 becomes 2, which
    /// is c, and 4 becomes 1, which is b.
    /// </summary>
    [Theory]
    [InlineData(-4, "c", "a")]
    [InlineData(-1, "c", "a")]
    [InlineData(0, "a", "a")]
    [InlineData(3, "a", "c")]
    [InlineData(4, "b", "c")]
    public void Indices_outside_a_list_wrap_or_stay_at_its_ends(int index, string repeated, string clamped)
    {
        Assert.Equal((repeated, clamped), (Three.GetRepeat(index), Three.GetClamped(index)));
        Assert.Equal((repeated, clamped), (Lazy(Three).GetRepeat(index), Lazy(Three).GetClamped(index)));
    }

    [Fact]
    public void Indices_fold_back_and_forth()
    {
        // Four items fold with a period of six: index 4 mirrors to 2, index 6 is back at 0, and -4
        // lands on 2 as well.
        Assert.Equal("cdcbabcdcba", string.Concat(Enumerable.Range(-4, 11).Select((int i) => Four.GetPingPong(i))));
        // A single item has a period of zero, so it needs its own case to avoid a division by
        // zero.
        Assert.Equal("aaa", string.Concat(Enumerable.Range(-1, 3).Select((int i) => new[] { "a" }.GetPingPong(i))));
    }

    [Fact]
    public void Empty_collections_give_nothing()
    {
        Assert.Null(Lazy<string>([]).GetRepeat(2));
        Assert.Null(Lazy<string>([]).GetClamped(2));
        Assert.Null(Lazy<string>([]).GetPingPong(2));
        Assert.Null(Array.Empty<string>().GetRandom());
        Assert.Null(Lazy<string>([]).GetRandom());
        Assert.Null(Array.Empty<string>().GetRandom(s => s));
        Assert.Null(Array.Empty<string>().SeededShuffle(s => s));
    }

    [Fact]
    public void Turning_a_dictionary_round_keeps_the_first_of_equal_values()
    {
        Dictionary<int, string> source = new() { [1] = "x", [2] = "x", [3] = "y" };
        // Keys 1 and 2 share the value x, which cannot be a key twice. FlipSafe settles this by
        // keeping the first key, or by asking the function, which picks 2 here.
        Assert.Throws<ArgumentException>(source.Flip);
        Assert.Equal(new() { ["x"] = 1, ["y"] = 3 }, source.FlipSafe());
        Assert.Equal(new() { ["x"] = 2, ["y"] = 3 }, source.FlipSafe((_, keys) => keys.Max()));
    }

    [Fact]
    public void Items_are_matched_by_key()
    {
        // The key is the first letter. Ash takes axe, the first candidate with an a, beech finds
        // none and gets null, and the repeated ash is not added twice.
        Assert.Equal(new() { ["ash"] = "axe", ["beech"] = null }, new[] { "ash", "beech", "ash" }.Match(["axe", "adze"], text => text[0]));
    }

    [Fact]
    public void Seeds_alone_decide_the_order()
    {
        Assert.Equal(["c", "b", "a"], Three.SeededShuffle(s => s));
        // Without a selector the item's own text is the seed, hence the same order as above.
        Assert.Equal(["c", "b", "a"], Three.SeededShuffle((Func<string, string?>?)null));
        Assert.Equal("c", Three.GetRandom(s => s));
        // Seeded picks are the front of the seeded shuffle, so one pick and two picks agree with
        // each other.
        Assert.Equal(["c", "b"], Three.GetRandom(2, s => s));
        // Equal seeds leave the items in their given order.
        Assert.Equal(Three, Three.SeededShuffle(_ => "same"));
        Assert.Equal(Three.SeededShuffle((s, i) => s + i), Three.SeededShuffle((s, i) => s + i));
        // A number without a seed text counts as its own text.
        IEnumerable<int> numbers = new[] { 1, 2, 5 }.SeededShuffle((int _) => null)!;
        Assert.Equal(new[] { "1", "2", "5" }.SeededShuffle(s => s), numbers.Select(i => $"{i}"));
    }

    [Fact]
    public void Shuffling_keeps_the_items_and_follows_the_shared_seed()
    {
        int[] source = [.. Enumerable.Range(0, 50)];
        GameRandom.Seed(3);
        int[] first = [.. source.RandomShuffle()!], second = [.. source.RandomShuffle()!];
        GameRandom.Seed(3);
        Assert.Equal(first, source.RandomShuffle());
        // The second shuffle continues from the state the first one left behind; with 50 items an
        // equal order by chance is practically impossible.
        Assert.NotEqual(first, second);
        Assert.Equal(source, first.Order());
    }

    [Fact]
    public void Picks_follow_the_weights()
    {
        GameRandom.Seed(1);
        (string Name, double Weight)[] items = [("never", -1), ("rare", 1), ("none", 0), ("common", 3)];
        Dictionary<string, int> picks = [];
        for (int i = 0; i < 4000; i++)
        {
            string pick = ProbabilityUtils.GetWeightedRandom(items, item => item.Weight).Name;
            picks[pick] = picks.GetOrDefault(pick) + 1;
        }
        Assert.Equal(["common", "rare"], picks.Keys.Order());
        // Negative and zero weights count for nothing, so the total is 1 + 3 = 4 and rare is due
        // about 4000 / 4 = 1000 times.
        Assert.InRange(picks["rare"], 900, 1100);
        // With no weight at all an item is still returned, here the last.
        Assert.Equal(2, ProbabilityUtils.GetWeightedRandom([1, 2], _ => 0));
    }

    [Fact]
    public void Lists_are_edited_in_place()
    {
        List<string> list = ["a", "b", "a", "c", "b"];
        list.Distinctize();
        Assert.Equal(Three, list);
        list.Modify((i, text) => text + i);
        Assert.Equal(["a0", "b1", "c2"], list);
        List<string> words = ["pine", "ash", "oak", "birch", "fir"];
        words.SortBy(word => word.Length);
        // Ash, oak and fir are equally long and keep their order, so the sort has to be stable,
        // which List.Sort is not.
        Assert.Equal(["ash", "oak", "fir", "pine", "birch"], words);
    }

    [Fact]
    public void Sequences_are_cut_and_woven()
    {
        Assert.Equal("12,34,5", Join(Lazy([1, 2, 3, 4, 5]).SplitEvery(2)));
        // A size of zero is treated as one instead of looping forever or failing.
        Assert.Equal("1,2", Join(Lazy([1, 2]).SplitEvery(0)));
        Assert.Equal("12,345,6", Join(Lazy([1, 2, 3, 4, 5, 6]).SplitWhere(i => i % 3 == 0)));
        // A matching item opens a new chunk, but at the very start it must not leave an empty
        // chunk in front.
        Assert.Equal("31", Join(Lazy([3, 1]).SplitWhere(i => i % 3 == 0)));
        Assert.Equal("", Join(Lazy<int>([]).SplitEvery(2)));
        // Takes the first of every row, then every second and so on, passing over rows that have
        // run out.
        Assert.Equal([1, 5, 6, 2, 7, 3], new int[][] { [1, 2, 3], [5], [6, 7] }.LoopAcross());
        Assert.Equal([3, 4, 5, 1, 2], new[] { 1, 2, 3, 4, 5 }.SendToBack(2));
        Assert.Equal([1, 2], new[] { 1, 2 }.SendToBack(9));
        // The first item has no predecessor, so three items give two results.
        Assert.Equal(["ba", "cb"], Three.ChainPair((now, before) => now + before));

        static string Join(IEnumerable<IEnumerable<int>> chunks) => string.Join(',', chunks.Select(chunk => string.Concat(chunk)));
    }

    [Fact]
    public void Choices_are_made_from_every_level()
    {
        int[][] levels = [[1, 2], [2, 1]];
        Assert.Equal([[2, 1], [1, 1], [2, 2], [1, 2]], ArrayUtils.Permutations(levels));
        // [1, 2] and [2, 1] have the same members and count once here, so three of the four
        // permutations remain.
        Assert.Equal([[1, 2], [1, 1], [2, 2]], ArrayUtils.Combinations(levels));
        Assert.Empty(ArrayUtils.Permutations<int>([[1], []]));
        // No levels at all still leave one choice, the empty one, whereas a single empty level
        // above makes every choice impossible.
        Assert.Single(ArrayUtils.Permutations<int>([]));
    }

    /// <summary>
    /// The target is the index after the move. A target equal to the count, such as 4, still means
    /// the end; beyond that it is clamped or refused, and a refused or idle move returns false.
    /// </summary>
    [Theory]
    [InlineData(0, 2, false, "bcad")]
    [InlineData(3, 1, false, "adbc")]
    [InlineData(1, 4, false, "acdb")]
    [InlineData(1, 99, true, "acdb")]
    [InlineData(1, 99, false, "abcd")]
    [InlineData(2, 2, true, "abcd")]
    public void An_element_moves_to_another_position(int from, int to, bool clamped, string expected)
    {
        List<string> list = [.. Four];
        Assert.Equal(expected != "abcd", list.Shift(from, to, clamped));
        Assert.Equal(expected, string.Concat(list));
    }

    [Fact]
    public void Grids_and_flat_lists_hold_the_same_cells()
    {
        int[] flat = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
        int[,] grid = ArrayUtils.To2D(flat, 4);
        // The first grid index is the column, so [1, 2] is flat index 2 * 4 + 1 = 9.
        Assert.Equal((4, 3, 9), (grid.GetLength(0), grid.GetLength(1), grid[1, 2]));
        Assert.Equal(flat, ArrayUtils.To1D(grid));
        // A grid of the right size that is passed in is filled and returned, so no new one is
        // allocated.
        Assert.Same(grid, ArrayUtils.To2D(flat, 4, grid));

        RectInt area = new(1, 1, 2, 2);
        Assert.Equal([5, 6, 9, 10], ArrayUtils.RectIntSelect1D(flat, 4, area));
        Assert.Equal([5, 6, 9, 10], ArrayUtils.RectIntSelect1D(grid, area));
        Assert.Equal(ArrayUtils.RectIntSelect2D(flat, 4, area), ArrayUtils.RectIntSelect2D(grid, area));

        int[,] square = ArrayUtils.To2D([.. Enumerable.Range(1, 16)], 4);
        // At half size every second cell of every second row survives, 1, 3, 9 and 11, centred in
        // a grid of unchanged size and surrounded by zeros.
        Assert.Equal([0, 0, 0, 0, 0, 1, 3, 0, 0, 9, 11, 0, 0, 0, 0, 0], ArrayUtils.To1D(ArrayUtils.Scale2DContent(square, 0.5f)));
    }

    [Fact]
    public void A_full_cache_drops_what_was_used_longest_ago()
    {
        LruCache<string, int> cache = new(2);
        List<string> dropped = [];
        // The event comes after the removal, which is why PeekContains yields False for the
        // dropped key.
        cache.OnLeastUseRemoved += (from, key, value) => dropped.Add($"{key}{value}{from.PeekContains(key)}");
        cache.Add("a", 1);
        cache.Add("b", 2);
        // This read makes a the more recent one, so adding c drops b.
        Assert.True(cache.TryGetValue("a", out int a));
        Assert.Equal(1, a);
        cache.Add("c", 3);
        // Setting an existing key updates it without dropping anything.
        cache.Add("c", 4);
        // Peeking does not count as use, so a remains the oldest and goes when d is added.
        cache.PeekContains("a");
        cache.Add("d", 5);
        Assert.Equal(["b2False", "a1False"], dropped);
        // An explicit removal must not raise the event; the count below is still two.
        cache.Remove("c");
        Assert.False(cache.TryGetValue("c", out _));
        Assert.Equal(2, dropped.Count);
    }

    /// <summary>
    /// Typed as a plain sequence, this selects the overloads that cannot rely on an index or a
    /// length.
    /// </summary>
    private static IEnumerable<T> Lazy<T>(T[] items) => items.Select(item => item);
}
