using Engine;
using Varrow;

namespace Game.Tests.Library;

/// <summary>Values, members and types that an author points at by name.</summary>
public class SelectorTests
{
    private abstract class Pair<T1, T2>
    {
        [PropertyIdentifier("first")] public T1? One { get; init; }
        [PropertyIdentifier] protected T2? Two { get; init; }
        public T2? Other { get; init; }
    }

    private class Closed : Pair<int, string>;

    private class Leaf : Closed
    {
        [Authored] private readonly Sprite _marked = new();
        private readonly Sprite _hidden = new();
        public Sprite?[] several = [new(), null, new()];
        public List<Sprite> list = [new()];
        public Sprite? none = null;

        public IEnumerable<Sprite> Expected => [_marked, several[0]!, several[2]!];
        public Sprite Hidden => _hidden;
    }

    [Fact]
    public void A_table_answers_by_key()
    {
        using GameRun run = new();
        CommonKeyedValues table = new()
        {
            doubleValues = [new() { key = "a", value = 0.2 }, new() { key = "b", value = -3.7 }, new() { key = "c", value = 0.25 }],
            stringValues = [new() { key = "a", value = "hidden" }, new() { key = "id", value = "gold_5" }],
        };
        Assert.Equal(["a", "b", "c", "a", "id"], table.Keys);
        Assert.Equal((false, true, -3), (At("a").BoolValue, At("c").BoolValue, At("b").IntValue));
        Assert.Equal("gold_5", At("id").StringValue);
        Assert.Throws<InvalidCastException>(() => At("id").DoubleValue);
        Assert.Equal("Key none not found", Assert.Throws<ArgumentException>(() => At("none").Value).Message);

        KeyedValueSelector At(string key) => new() { provider = table, key = key };
    }

    [Fact]
    public void Members_are_found_by_mark_and_name()
    {
        using GameRun run = new();
        Assert.Equal(["first", "Two"], PropertySelector<Leaf, object>.Identifiers);
        Assert.Equal("Two", new PropertySelector<Leaf, string> { name = "Two" }.Property!.Name);
        Assert.Null(new PropertySelector<Leaf, string> { name = "Other" }.Property);
        Assert.Single(Log.Lines);
        Assert.Equal(["Two", "Other"], Property<Leaf, string>.Properties);

        Leaf leaf = new() { One = 5 };
        Assert.Equal(5, ReflectionUtils.GetFieldOrPropertyValue(leaf, "ONE"));
        Assert.Null(ReflectionUtils.GetFieldOrPropertyValue(leaf, "SEVERAL"));
        Assert.Equal(leaf.Expected.ToHashSet(), ReflectionUtils.GetSerializedFields<Sprite>(leaf).ToHashSet());
        Assert.Same(
            OptimizedReflectionUtils.GetInstanceAttributedProperties(typeof(Leaf), typeof(PropertyIdentifierAttribute)),
            OptimizedReflectionUtils.GetInstanceAttributedProperties(typeof(Leaf), typeof(PropertyIdentifierAttribute)));
    }

    [Fact]
    public void Generic_classes_are_found_among_the_bases()
    {
        Assert.Equal(typeof(Pair<int, string>), ReflectionUtils.GetGenericType(typeof(Leaf), typeof(Pair<,>)));
        Assert.Equal(typeof(int), ReflectionUtils.GetGenericArgument(typeof(Leaf), typeof(Pair<,>)));
        Assert.False(ReflectionUtils.IsOfGenericType(typeof(List<int>), typeof(IEnumerable<>)));
        Assert.Equal([typeof(BinaryDataStorage)], OptimizedReflectionUtils.GetGameDerived(typeof(AbstractDataStorage), false));
        Assert.Equal(2, OptimizedReflectionUtils.GetGameDerived(typeof(AbstractDataStorage), true).Count());
    }
}
