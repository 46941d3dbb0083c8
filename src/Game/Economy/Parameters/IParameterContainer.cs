namespace Varrow.Idle;

public interface IParameterContainer
{
    IReadOnlyList<string> Keys { get; }
    IParameter? Get(string key);
}
