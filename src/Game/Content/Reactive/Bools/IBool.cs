namespace GameFrameworkV1;

/// <summary>A flag that tells of its changes.</summary>
public interface IBool : IReactive<bool>;
