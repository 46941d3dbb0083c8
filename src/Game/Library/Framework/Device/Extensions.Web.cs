using Engine;

public static partial class Extensions
{
    /// <summary>Null if the server sent nothing.</summary>
    public static string? GetResponseBody(this WebRequest rq) => rq.Bytes.Length > 0 ? rq.Text : null;
}
