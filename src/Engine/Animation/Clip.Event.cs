namespace Engine;

public sealed partial class Clip
{
    /// <summary>Calls a method on the components of the animated object whenever its clip passes a moment.</summary>
    public sealed class Event
    {
        /// <summary>In seconds.</summary>
        public float At;
        /// <summary>The method's name. It takes nothing, a whole number, a number, a text or an object.</summary>
        public string Call = "";
        public string Value = "";
        /// <summary>Handed over where the method takes an object.</summary>
        public EngineObject? Thing;

        private bool _isReported;

        internal void Raise(SceneObject on)
        {
            bool isHeard = false;
            for (int i = 0; i < on.Components.Count; i++)
            {
                SceneComponent component = on.Components[i];
                if (ClipMethod.Find(component.GetType(), Call) is not { } method) continue;
                isHeard = true;
                Guard.Call(component, (method, Event: this), static (c, call) => call.method.Invoke(c, call.Event));
            }
            if (isHeard || _isReported) return;
            _isReported = true;
            Log.Error($"A clip calls \"{Call}\", which no component of {on} has.", on);
        }
    }
}
