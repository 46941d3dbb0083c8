/*
 * Joins several value triggers into one whose category numbers run on from each provider to the
 * next. OnCreated gives each provider the range that begins where the former one ended, and
 * subscribes to it. GetValue uses these ranges to find the provider and turns the number back into
 * the provider's own. Changes go the other way: the start of the range is added before
 * ValueChanged passes them on.
 */
using Engine;
using Varrow;

/// <summary>Offers the numbers of several others as its own: their categories follow each other.</summary>
public sealed class UIValueTrigger : SceneComponent, IValueTrigger
{
    /// <summary>
    /// Must be filled before OnCreated, which alone hands out the ranges; CategoryNames, however,
    /// is built anew at each read.
    /// </summary>
    public List<Provider> providers = [];

    public event Action<int, double>? ValueChanged;

    public IReadOnlyList<string> CategoryNames => [.. providers.SelectMany(static provider => provider.Categories)];

    /// <summary>0 for an unknown category.</summary>
    public double GetValue(int category)
    {
        foreach (Provider provider in providers)
            if (provider.Min <= category && category <= provider.Max) return provider.provider!.GetValue(category - provider.Min);
        return 0;
    }

    public string GetDescription(int category, double value) => "";

    public (bool, string) Validate(int category, double value) => (true, "");

    protected override void OnCreated()
    {
        int next = 0;
        foreach (Provider provider in providers) next = provider.Follow(next, (category, value) => ValueChanged?.Invoke(category, value));
    }

    protected override void OnDestroyed()
    {
        foreach (Provider provider in providers) provider.Unfollow();
    }

    public sealed class Provider
    {
        public IValueTrigger? provider;

        /// <summary>Stands before the names of its categories.</summary>
        public string prefix = "";

        private Action<int, double>? _follow;

        public int Min { get; private set; } = -1;
        public int Max { get; private set; } = -1;

        internal IEnumerable<string> Categories => provider?.CategoryNames.Select(name => $"{prefix}-{name}") ?? [];

        /// <summary>Answers the number after its last one.</summary>
        internal int Follow(int first, Action<int, double> told)
        {
            Min = first;
            // Inclusive: 3 categories from 2 on give Max 4, and the next provider begins at 5.
            // Without a provider Max is first - 1, an empty range that GetValue passes over.
            Max = first + (provider?.CategoryNames.Count ?? 0) - 1;
            // Kept in a field because Unfollow has to remove this same delegate; a new lambda
            // would not match it.
            _follow = (category, value) => told(category + first, value);
            if (provider != null) provider.ValueChanged += _follow;
            return Max + 1;
        }

        internal void Unfollow()
        {
            if (provider != null) provider.ValueChanged -= _follow;
        }
    }
}
