namespace GameFrameworkV1;

/// <summary>Common ground of the numbers that tell of their changes.</summary>
public abstract class ReactiveNumber : Reactive<double>, INumber;
