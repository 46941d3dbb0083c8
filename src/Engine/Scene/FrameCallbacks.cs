namespace Engine;

/// <summary>The components that wait for their start and those that are called in every frame.</summary>
internal static class FrameCallbacks
{
    [RunState] private static readonly List<SceneComponent> Starting = [];
    [RunState] private static readonly Turn Fixed = new(Callback.FixedUpdate), Normal = new(Callback.Update), Late = new(Callback.LateUpdate);

    public static void Add(SceneComponent component)
    {
        if (!component.IsStarted) Starting.Add(component);
        else AddToTurns(component);
    }

    public static void Remove(SceneComponent component)
    {
        if (!component.IsStarted) return;
        Fixed.Remove(component);
        Normal.Remove(component);
        Late.Remove(component);
    }

    private static void AddToTurns(SceneComponent component)
    {
        Fixed.Add(component);
        Normal.Add(component);
        Late.Add(component);
    }

    public static void RunStarts()
    {
        // Newcomers of this step belong to it.
        for (int i = 0; i < Starting.Count; i++)
        {
            SceneComponent component = Starting[i];
            if (!component.IsOn || component.IsStarted) continue;
            if (component.ComponentType.Has(Callback.Started)) Guard.Call(component, static c => c.OnStarted());
            // Not before: whoever is switched off and on in its own start would come twice.
            component.IsStarted = true;
            if (component.IsOn) AddToTurns(component);
        }
        Starting.Clear();
    }

    public static void RunFixed() => Fixed.Run(static c => c.OnFixedUpdate());
    public static void RunNormal() => Normal.Run(static c => c.OnUpdate());
    public static void RunLate() => Late.Run(static c => c.OnLateUpdate());

    /// <summary>
    /// Calls one callback in order of creation. Whoever comes during the turn waits for the next one; who leaves is skipped at
    /// once.
    /// </summary>
    private sealed class Turn(Callback callback)
    {
        private readonly List<Place> _places = [];
        private readonly List<SceneComponent> _newcomers = [];
        private int _gaps;

        /// <summary>The order stays readable when a component has left.</summary>
        private record struct Place(int Order, SceneComponent? Component) : IComparable<Place>
        {
            public readonly int CompareTo(Place other) => Order.CompareTo(other.Order);
        }

        public void Add(SceneComponent component)
        {
            if (component.ComponentType.Has(callback)) _newcomers.Add(component);
        }

        public void Remove(SceneComponent component)
        {
            if (!component.ComponentType.Has(callback) || _newcomers.Remove(component)) return;
            int at = _places.BinarySearch(new(component.InstanceId, null));
            if (at < 0) return;
            _places[at] = new(component.InstanceId, null);
            _gaps++;
        }

        public void Clear()
        {
            _places.Clear();
            _newcomers.Clear();
            _gaps = 0;
        }

        public void Run(Action<SceneComponent> call)
        {
            if (_gaps > 0 || _newcomers.Count > 0) Tidy();
            for (int i = 0; i < _places.Count; i++)
                if (_places[i].Component is { } component) Guard.Call(component, call);
        }

        private void Tidy()
        {
            if (_gaps > 0) _places.RemoveAll(static p => p.Component == null);
            _gaps = 0;
            if (_newcomers.Count == 0) return;
            foreach (SceneComponent component in _newcomers) _places.Add(new(component.InstanceId, component));
            _newcomers.Clear();
            _places.Sort();
        }
    }
}
