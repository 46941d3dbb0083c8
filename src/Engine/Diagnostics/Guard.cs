namespace Engine;

/// <summary>Calls what belongs to somebody else: when it throws, that is logged, and whoever called goes on.</summary>
public static class Guard
{
    /// <param name="of">What the log names; the thing itself, if left out.</param>
    public static void Call<T>(T thing, Action<T> call, object? of = null)
    {
        try
        {
            call(thing);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, of ?? thing);
        }
    }

    /// <inheritdoc cref="Call{T}"/>
    public static void Call<T, TValue>(T thing, TValue value, Action<T, TValue> call, object? of = null)
    {
        try
        {
            call(thing, value);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, of ?? thing);
        }
    }
}
