using Engine;

namespace Varrow;

/// <summary>Gives a part of a screen one of several looks.</summary>
public class StateSwitcher : SceneComponent
{
    public State[] states = [];

    public int StateCount => states.Length;

    public void Switch(int index)
    {
        if (index >= 0 && index < states.Length) states[index].bindings.Invoke();
        else Logger.Error<StateSwitcher>(Object, "No state {0}", index);
    }

    public sealed class State
    {
        /// <summary>Only says what the state is.</summary>
        public string name = "";

        /// <summary>What is written: <c>title.text = 'Sold out'; badge.active = false</c>.</summary>
        public DesignerEvent bindings = new();
    }
}
