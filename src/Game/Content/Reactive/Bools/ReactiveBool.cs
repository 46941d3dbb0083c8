namespace GameFrameworkV1;

/// <summary>Common ground of the flags that tell of their changes.</summary>
public abstract class ReactiveBool : Reactive<bool>, IBool;
