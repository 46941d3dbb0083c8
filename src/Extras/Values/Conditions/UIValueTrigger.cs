/*
 * Joins several value sources into one row of categories, numbered through in list order.
 * OnCreated subscribes to each provider with the number of its first category, and OnDestroyed
 * ends that. GetValue finds the provider anew at each call, so the list and its category counts
 * must stay as they were at creation for events and reads to agree.
 */
using Engine;
using Varrow;

/// <summary>Offers the numbers of several others as its own: their categories follow each other.</summary>
public sealed class UIValueTrigger : SceneComponent, IValueTrigger
{
    public List<Provider> providers = [];

    public event Action<int, double>? ValueChanged;

    public IReadOnlyList<string> CategoryNames => [.. providers.SelectMany(static provider => provider.Categories)];

    /// <summary>0 for an unknown category.</summary>
    public double GetValue(int category)
    {
        foreach (Provider provider in providers)
        {
            // With providers of 2 and 3 categories, 3 fails the first, becomes 1 and is the second
            // one's own category 1. A negative number only sinks further and ends at 0.
            if (category >= 0 && category < provider.Count) return provider.provider!.GetValue(category);
            category -= provider.Count;
        }
        return 0;
    }

    public string GetDescription(int category, double value) => "";

    protected override void OnCreated()
    {
        int first = 0;
        foreach (Provider provider in providers)
        {
            provider.Follow(first, (category, value) => ValueChanged?.Invoke(category, value));
            first += provider.Count;
        }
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

        /// <summary>
        /// Kept because unsubscribing needs the same delegate that was subscribed.
        /// </summary>
        private Action<int, double>? _follow;

        internal int Count => provider?.CategoryNames.Count ?? 0;

        internal IEnumerable<string> Categories => provider?.CategoryNames.Select(name => $"{prefix}-{name}") ?? [];

        /// <param name="first">What its own first category is for the others.</param>
        internal void Follow(int first, Action<int, double> told)
        {
            _follow = (category, value) => told(category + first, value);
            provider?.ValueChanged += _follow;
        }

        internal void Unfollow()
        {
            provider?.ValueChanged -= _follow;
        }
    }
}
