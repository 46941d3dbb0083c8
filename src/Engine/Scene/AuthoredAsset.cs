namespace Engine;

/// <summary>
/// Data written in a content file: one shared instance in a run, compared by identity. Code can make and destroy some too.
/// </summary>
public abstract class AuthoredAsset : EngineObject
{
    /// <summary>The content file it is written in, without extension; empty if code has made it.</summary>
    public string WrittenIn { get; internal set; } = "";

    /// <summary>Whether its file says its <see cref="AssetKeyAttribute">key</see>; else the key changes with the file's name.</summary>
    public bool StatesKey { get; internal set; }

    /// <summary>Made only to be copied: searches and bags pass it over.</summary>
    public bool IsTemplate { get; set; }

    /// <summary>Once its file and all that it refers to have been read.</summary>
    protected internal virtual void OnRead() { }
}

/// <summary>
/// A field that is written in content files and copied with its object; on a property it reads <c>[field: Authored]</c>. Public fields
/// are authored without it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>A public field that belongs to the running game: neither written in content files nor copied.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>A text field that names the asset in save files. If left out, it reads <c>file#id</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AssetKeyAttribute : Attribute;

/// <summary>Takes what stands between the tags of its class: the text, or the elements that name no field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BodyAttribute : Attribute;
