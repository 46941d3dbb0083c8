namespace Engine;

/// <summary>
/// The game's side of bindings and translated texts: it makes the components that keep a field up to date. Set it once
/// for the process, in <see cref="Binding.Maker"/>.
/// </summary>
public interface IBindingMaker
{
    /// <summary>What <c>as=</c> can name.</summary>
    IReadOnlyCollection<string> Converters { get; }

    /// <summary>The keys of all translations; null if the translations themselves can't be read.</summary>
    IReadOnlyCollection<string>? Keys { get; }

    /// <summary>True as well if the translations can't be read.</summary>
    bool HasKey(string key) => Keys?.Contains(key) != false;

    /// <summary>The class in which the paths of a source begin; null for something that holds no data.</summary>
    Type? DataOf(EngineObject source);

    /// <summary>The changes that a source can announce; the first one is bit 0 of a mask.</summary>
    IReadOnlyList<string> ChangesOf(EngineObject source);

    /// <summary>Adds a component that keeps the target up to date. Nothing is active yet.</summary>
    void Bind(SceneObject on, Binding binding);

    /// <summary>Adds a component that writes the translation of a key into the target, again whenever the language changes.</summary>
    void Translate(SceneObject on, MemberOf target, string key);
}

/// <summary>A field, a property or a method with one argument.</summary>
public readonly record struct MemberOf(EngineObject Thing, string Name);
