namespace GameFrameworkV1;

/// <summary>Common ground of the texts that tell of their changes.</summary>
public abstract class ReactiveString : Reactive<string?>, IString;
