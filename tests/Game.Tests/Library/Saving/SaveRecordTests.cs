using System.Text;
using Brackwen.ForestFeature;
using Brackwen.OrderFeature;
using Engine;
using Varrow;

namespace Game.Tests.Library;

/// <summary>What a record of a save file holds, in memory and as bytes.</summary>
public class SaveRecordTests
{
    private class Part(string key) : IDataPersistent, IDataPersistent2
    {
        public string Key => key;
        public string? Loaded { get; private set; }

        public void SavePersistentData(PersistentData data) => data.Set("b", key);
        public void LoadPersistentData(PersistentData data) => Loaded = string.Join(' ', data.Select(static entry => entry.Key));
    }

    [Fact]
    public void Values_are_read_as_the_kind_that_is_asked_for()
    {
        PersistentData data = new();
        Assert.Equal((2, 4, 7.0), (Read<int>(2.5), Read<int>(3.5), Read<double>(7)));
        Assert.Equal((false, true, 1L), (Read<bool>(0), Read<bool>(5), Read<long>(true)));
        Assert.Equal((EventType.AdsAudioStart, (EventType)99), (Read<EventType>((DayOfWeek)4), Read<EventType>(99L)));
        Assert.Equal((12, "12", 4), (Read<int>("12"), Read<string>(12), Read<int>(EventType.AdsAudioStart)));
        Assert.Null(Read<string?>(null));
        Assert.Null(Read<PersistentData?>(null));
        Assert.Throws<OverflowException>(() => Read<int>(1e10));
        Assert.Throws<OverflowException>(() => Read<long>(double.NaN));
        Assert.Throws<FormatException>(() => Read<int>("a few"));
        Assert.Throws<InvalidCastException>(() => Read<int>(null));
        Assert.Throws<InvalidCastException>(() => Read<PersistentData>("text"));
        Assert.Equal(3, data.Get("none", 3));
        Assert.False(data.TryGet("none", out int _));

        T Read<T>(object? stored)
        {
            data.Set("key", stored);
            return data.Get<T>("key");
        }
    }

    [Fact]
    public void Values_that_need_no_saving_are_left_out()
    {
        PersistentData data = new();
        data.SetOrOmit("zero", 0.0, -0.0);
        data.SetOrOmit("nan", double.NaN, double.NaN);
        data.SetOrOmit("empty", "", string.Concat("", ""));
        data.SetStringArray("list", ["x"]);
        data.SetStringArray("list", []);
        Assert.Empty(data);
        data.SetOrOmit<string?>("null", null, "x");
        data.SetOrOmit("one", 1, 0);
        Assert.Equal(["null", "one"], data.Select(static entry => entry.Key));
        Assert.Empty(data.GetStringArray("list"));
    }

    [Fact]
    public void Objects_save_under_a_key_or_at_the_root()
    {
        PersistentData data = new();
        Part part = new("part");
        data.GetOrCreate<PersistentData>("part").Set("a", 1);
        data.Store("part", (IDataPersistent2)part);
        data.Load("part", (IDataPersistent2)part);
        Assert.Equal("a b", part.Loaded);
        data.Store("part", (IDataPersistent)part);
        data.Load(part);
        Assert.Equal("b", part.Loaded);
        data.Store(part, root: true);
        data.Load(part, root: true);
        Assert.Equal("part b", part.Loaded);

        Part missing = new("missing");
        data.Load(missing);
        Assert.Null(missing.Loaded);
        data.ClearMaintainChildren();
        Assert.Empty(Assert.IsType<PersistentData>(Assert.Single(data).Value));
    }

    [Fact]
    public void Everything_comes_back_from_bytes()
    {
        PersistentData data = new(), child = new();
        data.Set("self", data);
        object?[] values =
        [
            true, -7, 1L << 40, 1.5f, double.NaN, "żółć", "\ud800", null, EventType.LanguageChanged, child, child, new PersistentData(),
        ];
        foreach (object? value in values) data.Set(data.Count.ToString(), value);
        object[] lists =
        [
            new string?[] { "a", null }, new[] { OrderTarget.Construction },
            new List<PersistentData> { child }, new List<string> { "p" }, new List<int> { 1, 2 },
            new Dictionary<string, string> { ["k"] = "v" }, new Dictionary<string, int> { ["k"] = 5 },
            new Dictionary<string, double> { ["k"] = 0.5 },
            new Dictionary<string, object> { ["k"] = "v", ["n"] = 3 },
        ];
        foreach (object list in lists) data.Set(list.GetType().ToString(), list);

        PersistentData read = (PersistentData)Copy(data)!;
        Assert.Equal(data.Select(static entry => entry.Key), read.Select(static entry => entry.Key));
        Assert.Same(read, read.Get<object>("self"));
        Assert.Same(read.Get<object>("10"), read.Get<object>("11"));
        Assert.Same(read.Get<object>("10"), read.Get<List<PersistentData>>(typeof(List<PersistentData>).ToString())[0]);
        for (int i = 1; i < 10; i++) Assert.Equal(i == 7 ? "\ufffd" : data.Get<object?>(i.ToString()), read.Get<object?>(i.ToString()));
        foreach (object list in lists)
        {
            object copy = read.Get<object>(list.GetType().ToString());
            Assert.IsType(list.GetType(), copy);
            if (list is not List<PersistentData>) Assert.Equal(list, copy);
        }

        AbstractPersistentData<string, int> numbers = new();
        numbers.Set("n", 3);
        Assert.Equal(3, ((AbstractPersistentData<string, int>)Copy(numbers)!).Get<long>("n"));
    }

    /// <summary>The file comes from the platform's own formatter, in a time when some classes had other names.</summary>
    [Fact]
    public void Older_saves_are_read()
    {
        using FileStream stream = File.OpenRead(Path.Combine(AppContext.BaseDirectory, "Library/Saving/older-save.dat"));
        PersistentData data = (PersistentData)new BinarySerializer().Deserialize(stream)!;
        Assert.Equal((12, 1.5e12, "Żubr"), (data.Get<int>("__level__"), data.Get<double>("__gold__"), data.Get<string>("name")));
        PersistentData order = data.Get<PersistentData>("current");
        Assert.Same(order, data.Get<List<PersistentData>>("orders")[0]);
        Assert.Equal(
            [Order.QuantityType.Average, Order.QualityType.Good, OrderTarget.Construction], order.Select(static entry => entry.Value));
        Assert.Equal([Forest2TreeSlotGroupStage.Plant, Forest2TreeSlotGroupStage.Chop], data.Get<Forest2TreeSlotGroupStage[]>("stages"));
        // Of an event that is gone.
        Assert.True(data.ContainsKey("holiday"));
        Assert.Equal(data.Count, ((PersistentData)Copy(data)!).Count);
    }

    [Fact]
    public void A_file_creates_nothing_but_what_belongs_in_it()
    {
        PersistentData data = new();
        data.Set("number", 5);
        string text = Encoding.Latin1.GetString(Bytes(data)), record = Named("Varrow.PersistentData");
        Assert.Equal("Unable to find type including migration with Game -> Varrow.Unknown", Complaint(record, Named("Varrow.Unknown")));
        Assert.Equal("A save file can't hold a Varrow.SavePath.", Complaint(record, Named("Varrow.SavePath")));
        Assert.Equal("A save file can't hold a System.UInt32.", Complaint("\x08\x08\x05", "\x08\x0F\x05"));
        Assert.Throws<NotSupportedException>(() => Bytes(new Uri("http://localhost")));

        string Complaint(string written, string other)
        {
            byte[] bytes = Encoding.Latin1.GetBytes(text.Replace(written, other));
            return Assert.ThrowsAny<Exception>(() => new BinarySerializer().Deserialize(new MemoryStream(bytes))).Message;
        }

        static string Named(string type) => (char)type.Length + type;
    }

    private class Special : PersistentData;

    /// <summary>Once saved, it would make the whole file unreadable.</summary>
    [Fact]
    public void What_could_not_be_loaded_again_is_not_saved()
    {
        object[] values =
        [
            DayOfWeek.Friday, Align.Left, 1u, new object(), new Special(), StringComparer.Ordinal, new int?[1], new string[][] { ["a"] },
                new int[1, 1],
            new List<string[]>(), new List<Vector3>(), new Dictionary<string, Uri>(), new Dictionary<int, string>(), new HashSet<string>(),
        ];
        foreach (object value in values)
        {
            PersistentData data = new();
            data.Set("value", value);
            Assert.Equal($"A save file can't hold a {value.GetType()}.", Assert.Throws<NotSupportedException>(() => Bytes(data)).Message);
        }
    }

    private static object? Copy(object data) => new BinarySerializer().Deserialize(new MemoryStream(Bytes(data)));

    private static byte[] Bytes(object data)
    {
        using MemoryStream stream = new();
        new BinarySerializer().Serialize(data, stream);
        return stream.ToArray();
    }

    [Fact]
    public void Lists_come_back_as_far_as_there_is_someone_for_them()
    {
        using GameRun run = new();
        string path = FileUtils.GetDocumentPath("lists.dat");
        BinaryPersistentDataStorage storage = new(path);
        Part[] saved = [new("oak"), new("elm"), new("ash")];
        PersistentDataHelper.SaveList(storage.Data, "trees", saved);
        PersistentDataHelper.SaveIDedList(storage.Data, "named", saved);
        PersistentDataHelper.SaveResourceList(storage.Data, "store", [new((ResourceType)1, 5), new((ResourceType)3, 7), new((ResourceType)1, 6)]);
        PersistenDataPrimitiveHelper.SaveDictStr(storage.Data, "counts", new Dictionary<string, object> { ["a"] = 1.5, ["b"] = "text" });
        storage.Save();

        PersistentData record = new BinaryPersistentDataStorage(path).Data;
        Part[] first = [new("x"), new("y")], named = [new("elm"), new("fir")], none = [new("z")];
        PersistentDataHelper.LoadList(record, "trees", first);
        PersistentDataHelper.LoadIDedList(record, "named", named);
        PersistentDataHelper.LoadList(record, "store", none);
        Assert.Equal(["b", "b", "b", null, null], first.Concat(named).Concat(none).Select(part => part.Loaded));
        record.Get<PersistentData>("store").Set("many", 2.0);
        Assert.True(PersistentDataHelper.LoadResourceList(record, "store", out List<ResourceAmount> amounts));
        Assert.Equal([new((ResourceType)1, 6), new((ResourceType)3, 7)], amounts);
        Assert.False(PersistentDataHelper.LoadResourceList(record, "trees", out amounts));
        Assert.Empty(amounts);
        Dictionary<string, double> counts = new() { ["b"] = 3, ["c"] = 4 };
        PersistenDataPrimitiveHelper.LoadAppendDictStr(record, "counts", counts);
        Assert.Equal(new() { ["a"] = 1.5, ["b"] = 0, ["c"] = 4 }, counts);
    }
}
