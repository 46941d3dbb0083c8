namespace Varrow;

/// <summary>Offers values by name.</summary>
public interface IKeyedValueProvider
{
    string[] Keys { get; }

    /// <summary>Fails for a key that it does not have.</summary>
    object Get(string key);
}
