namespace GameFrameworkV1;

/// <summary>A number that tells of its changes.</summary>
public interface INumber : IReactive<double>;
