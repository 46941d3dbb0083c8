using Engine;
using KZRA.Core;
using OstrelExtra;

/// <summary>Writes to the log where a scene has most of its objects and components, for whoever looks for what makes it slow.</summary>
public sealed class ObjectCounter : SceneComponent
{
    private const int ListedObjects = 30;

    public void _CountAll() => CountAll();

    public static void CountAll()
    {
        Dictionary<Transform, Counter> counters = [];
        int objects = 0, components = 0;
        foreach (SceneObject root in Scenes.Active.Roots)
        {
            root.Transform.DoDeep(one =>
            {
                objects++;
                components += one.Object.Components.Count;
                counters.TryAdd(one, new());
                int distance = 0;
                for (Transform? parent = one.Parent; parent != null; parent = parent.Parent)
                    counters[parent].Add(++distance, one.Object.Components.Count);
            });
        }
        Log.Info($"ObjectCounter: {objects} objects, {components} components");
        Print("Deepests", static counter => counter.ChildLevel);
        Print("Biggests", static counter => counter.DeepChildCount);
        Print("Heaviest", static counter => counter.DeepChildComponentsCount);
        Print("Widests", static counter => counter.ImmediateChildCount);

        void Print(string title, Func<Counter, int> count) => Log.Info($"{title}:" + string.Concat(
            from listed in counters.OrderByDescending(pair => count(pair.Value)).Take(ListedObjects)
            let name = ObjectUtils.BuildSceneObjectPath(listed.Key)
            orderby name
            select $"\n - {name} - {count(listed.Value)}"));
    }

    /// <summary>What is below an object.</summary>
    private sealed class Counter
    {
        public int ChildLevel { get; private set; }
        public int ImmediateChildCount { get; private set; }
        public int DeepChildCount { get; private set; }
        public int DeepChildComponentsCount { get; private set; }

        public void Add(int distance, int components)
        {
            ChildLevel = Math.Max(ChildLevel, distance);
            if (distance == 1) ImmediateChildCount++;
            DeepChildCount++;
            DeepChildComponentsCount += components;
        }
    }
}
