using System.Text;

namespace KZRA.Core.Poolings;

/// <summary>Lends text builders. Give each back once, after its text was copied out.</summary>
public static class StringBuilderPool
{
    private const int MaxIdle = 10_000;
    private static readonly Stack<StringBuilder> Pool = new(10);

    public static StringBuilder Get() => Pool.TryPop(out StringBuilder? idle) ? idle : new();

    public static void Release(StringBuilder sb)
    {
        sb.Clear();
        if (Pool.Count < MaxIdle) Pool.Push(sb);
    }
}
