namespace Engine;

/// <summary>What the user of a template changes in it, by the ids in there; the empty id is the template itself.</summary>
internal sealed class Changes
{
    private readonly Dictionary<string, Change> _byId = [];

    public IReadOnlyCollection<string> Ids => _byId.Keys;

    public Change? Find(string id) => _byId.GetValueOrDefault(id);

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
        /// <summary>Later ones go before earlier ones.</summary>
        public List<Written> Values { get; } = [];

        /// <summary>The <c>&lt;Add&gt;</c> elements whose content it takes.</summary>
        public List<MarkupPiece> Additions { get; } = [];

        /// <summary>What hangs on joints of its model, by their paths.</summary>
        public List<(string Joint, MarkupPiece Addition)> OnJoints { get; } = [];

        public bool IsRemoved { get; set; }

        /// <summary>Where the content file asks for the change.</summary>
        public Written Place { get; set; }

        public void Take(Change other)
        {
            Values.AddRange(other.Values);
            Additions.AddRange(other.Additions);
            OnJoints.AddRange(other.OnJoints);
            IsRemoved |= other.IsRemoved;
            Place = other.Place;
        }
    }
}
