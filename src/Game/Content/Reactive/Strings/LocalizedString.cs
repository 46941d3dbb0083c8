namespace GameFrameworkV1;

/// <summary>The translation of a key.</summary>
public sealed class LocalizedString(string localizedKey) : DeferredLocalizedString(() => T._(localizedKey));
