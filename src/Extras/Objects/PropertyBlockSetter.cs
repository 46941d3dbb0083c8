using Engine;

namespace Varrow;

/// <summary>Gives one renderer values of its own, such as a colour; others with the same material keep theirs.</summary>
public sealed class PropertyBlockSetter : SceneComponent
{
    [Needed] public SceneRenderer renderer = null!;
    public bool setOnEnable = true;
    public bool clearOnDisable;
    public BlockValue[] values = [];

    public void Set()
    {
        foreach (BlockValue value in values)
        {
            if (value.name.Length == 0) continue;
            switch (value.value.Value)
            {
                case float number: renderer.Values.Set(value.name, number); break;
                case int number: renderer.Values.Set(value.name, number); break;
                case Vector4 vector: renderer.Values.Set(value.name, vector); break;
                case Color color: renderer.Values.Set(value.name, color); break;
                default: Logger.Error<PropertyBlockSetter>("{0} not supported", value.value.KeptAs); break;
            }
        }
    }

    public void Clear() => renderer.Values.Clear();

    protected override void OnEnabled()
    {
        if (setOnEnable) Set();
    }

    protected override void OnDisabled()
    {
        if (clearOnDisable) Clear();
    }

    public sealed class BlockValue
    {
        /// <summary>As the picture knows it: <c>color</c>, <c>glow</c>, <c>gloss</c>, <c>texture</c>.</summary>
        public string name = "";

        /// <summary>A number, four of them or a colour.</summary>
        public BindingData value = new("");
    }
}
