namespace Engine;

/// <summary>What the user of a template changes in it, by the ids in there; the empty id is the template itself.</summary>
internal sealed class Changes
{
    private readonly Dictionary<string, Change> _byId = [];

    public IEnumerable<KeyValuePair<string, Change>> All => _byId;

    public Change? Find(string id) => _byId.GetValueOrDefault(id);

    public void Remove(string id) => _byId.Remove(id);

    public Change this[string id]
    {
        get
        {
            if (!_byId.TryGetValue(id, out Change? change)) _byId[id] = change = new();
            return change;
        }
    }

    /// <summary>What happens to one element of the template.</summary>
    public sealed class Change
    {
        public List<Written> Values { get; } = [];
        public List<MarkupPiece> Added { get; } = [];
        public bool IsRemoved { get; set; }

        /// <summary>Where it was asked for.</summary>
        public Written Place { get; set; }

        public void Take(Change other)
        {
            Values.AddRange(other.Values);
            Added.AddRange(other.Added);
            IsRemoved |= other.IsRemoved;
            Place = other.Place;
        }
    }
}
