namespace GameFrameworkV1;

/// <summary>A text that tells of its changes.</summary>
public interface IString : IReactive<string?>;
