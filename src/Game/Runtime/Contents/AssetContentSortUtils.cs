using Engine;
using GameFrameworkV1;

namespace Brackwen;

public static class AssetContentSortUtils
{
    /// <summary>Puts everyone behind those they depend on. Where nobody depends on another, the order stays.</summary>
    public static void SortByLifecycleDependency(List<IAssetContent> contents)
    {
        List<IAssetContent> sorted = new ContentOrder(contents).Sort();
        contents.Clear();
        contents.AddRange(sorted);
    }
}

/// <summary>
/// Takes out one content after another: always the first in the list that waits for nobody. Waiting for a whole class means
/// waiting for its gate, which opens behind the last content of that class; so many who wait for many cost little.
/// </summary>
internal sealed class ContentOrder
{
    private readonly List<Entry> _entries = [];
    private readonly PriorityQueue<Entry, int> _ready = new();
    private readonly int _count;

    public ContentOrder(List<IAssetContent> contents)
    {
        _count = contents.Count;
        Dictionary<IAssetContent, Entry> known = new(_count);
        foreach (IAssetContent content in contents)
        {
            Entry entry = new(_entries.Count, content);
            _entries.Add(entry);
            known.Add(content, entry);
        }
        AddGates();
        foreach (Entry entry in known.Values)
        {
            if (entry.Content is not IAssetContentWithLifecycleDependency dependent) continue;
            foreach (IAssetContent dependency in GetDependencies(dependent))
                if (known.TryGetValue(dependency, out Entry? first)) entry.WaitFor(first, dependent.CanBeginBefore);
        }
    }

    /// <exception cref="InvalidOperationException">Some wait for each other.</exception>
    public List<IAssetContent> Sort()
    {
        List<IAssetContent> sorted = new(_count);
        foreach (Entry entry in _entries) EnqueueIfReady(entry);
        for (int left = _entries.Count; left > 0; left--)
        {
            while (_ready.Count == 0) BreakLoop();
            Entry entry = _ready.Dequeue();
            entry.IsDone = true;
            if (entry.Content != null) sorted.Add(entry.Content);
            foreach (Entry follower in entry.Followers)
                if (follower.Pending.Remove(entry)) EnqueueIfReady(follower);
        }
        return sorted;
    }

    private static List<IAssetContent> GetDependencies(IAssetContentWithLifecycleDependency content)
    {
        List<IAssetContent> dependencies = [.. content.GetDependencies()];
        if (dependencies.TrueForAll(static dependency => dependency.Exists())) return dependencies;
        string message = $"{content} having null dependency: {string.Join(", ", dependencies)}";
        Log.Error(message, content);
        throw new InvalidOperationException(message);
    }

    private void AddGates()
    {
        ILookup<Type, Entry> entries = _entries.ToLookup(static entry => entry.Content!.GetType());
        Dictionary<Type, Entry> gates = [];
        foreach (IGrouping<Type, Entry> kind in entries)
        {
            foreach (Type awaited in kind.Key.GetCustomAttributes(true).OfType<BeginsAfterAttribute>().SelectMany(static after => after.Types))
                foreach (Entry entry in kind) entry.WaitFor(GateOf(awaited), false);
        }

        Entry GateOf(Type type)
        {
            if (gates.TryGetValue(type, out Entry? gate)) return gate;
            // Nobody needs to wait for a gate itself.
            gates[type] = gate = new(-1, null);
            _entries.Add(gate);
            foreach (IGrouping<Type, Entry> kind in entries.Where(kind => type.IsAssignableFrom(kind.Key)))
                foreach (Entry entry in kind) gate.WaitFor(entry, false);
            return gate;
        }
    }

    private void EnqueueIfReady(Entry entry)
    {
        if (entry.Pending.Count == 0) _ready.Enqueue(entry, entry.Place);
    }

    /// <summary>Lets go of one dependency that is no must.</summary>
    private void BreakLoop()
    {
        List<Entry> way = [];
        Entry at = _entries.Find(static entry => !entry.IsDone)!;
        for (; !way.Contains(at); at = at.Pending.First().Key) way.Add(at);
        way.RemoveRange(0, way.IndexOf(at));
        foreach (Entry entry in way)
        {
            Entry next = entry.Pending.First().Key;
            if (!entry.Pending[next]) continue;
            entry.Pending.Remove(next);
            EnqueueIfReady(entry);
            return;
        }
        Log.Error($"These wait for each other: {string.Join(", ", way.Where(static entry => entry.Content != null).Select(static entry => entry.Content))}");
        throw new InvalidOperationException(
            $"Failed to sort contents (x{_count}) properly by dependencies. There's probably a looped dependency somewhere.");
    }

    /// <summary>A content, or the gate of a class.</summary>
    private sealed class Entry(int place, IAssetContent? content)
    {
        public int Place => place;
        public IAssetContent? Content => content;
        public bool IsDone { get; set; }

        /// <summary>The contents that wait for this one.</summary>
        public List<Entry> Followers { get; } = [];

        /// <summary>The entries that this one waits for, and whether it can do without each.</summary>
        public Dictionary<Entry, bool> Pending { get; } = [];

        public void WaitFor(Entry first, bool canDoWithout)
        {
            if (Pending.TryGetValue(first, out bool known)) Pending[first] = known && canDoWithout;
            else
            {
                Pending.Add(first, canDoWithout);
                first.Followers.Add(this);
            }
        }
    }
}
