namespace Engine;

/// <summary>The states of a <see cref="StateAnimator"/>; each layer starts with its first one.</summary>
public sealed class StateSet : AuthoredAsset
{
    public List<State> States = [];

    internal int LayerCount
    {
        get
        {
            int count = 0;
            foreach (State state in States) count = Math.Max(count, state.Layer + 1);
            return count;
        }
    }

    internal State? First(int layer) => States.Find(s => s.Layer == layer);

    internal State? Find(NameHash name, int layer)
    {
        foreach (State state in States)
            if (state.Layer == layer && state.Hash.Equals(name)) return state;
        return null;
    }

    /// <summary>A clip under a name.</summary>
    public sealed class State
    {
        /// <summary>If left out, the clip's name.</summary>
        public string Name = "";
        public Clip? Clip;
        public int Layer;
        public float Speed = 1;
        /// <summary>The parameter that multiplies the speed; it counts as 1 until it is set.</summary>
        public string SpeedBy = "";
        /// <summary>The parameter that says where in the clip the state stands, 0 to 1, in place of time.</summary>
        public string TimeBy = "";
        /// <summary>The parameter that says how far into the clip the state begins, 0 to 1.</summary>
        public string OffsetBy = "";

        private NameHash? _hash;

        /// <summary>What others call it by.</summary>
        public string FullName => Name.Length > 0 ? Name : Clip?.Name ?? "";

        internal NameHash Hash => _hash ??= FullName;
    }
}
