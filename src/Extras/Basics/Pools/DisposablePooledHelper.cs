using System.Collections;
using Engine;

namespace KZRA.Core;

/// <summary>
/// Makes temporary collections and hands all of them back at its end: declare it with <c>using</c> in the function that
/// needs them. A value, so that it costs nothing itself; never copy it.
/// </summary>
public struct DisposablePooledHelper : IDisposable
{
    private List<IDisposable>? _disposables;

    /// <summary>Registers something to be disposed. Doing so twice changes nothing.</summary>
    public void Add(IDisposable? dis)
    {
        DisposableUtils.TryPreparePooledList(ref _disposables);
        if (dis != null && !_disposables.Contains(dis)) _disposables.Add(dis);
    }

    public void AddList<T>(List<T>? list) => AddLoan(list);

    public void AddHashSet<T>(HashSet<T>? set) => AddLoan(set);

    public void AddDict<K, V>(Dictionary<K, V>? dict) where K : notnull => AddLoan(dict);

    public List<T> NewList<T>() => AddLoan(DisposableUtils.PreparePooledList<T>())!;

    public HashSet<T> NewHashSet<T>(IEnumerable<T>? values = null) => AddLoan(DisposableUtils.PreparePooledHashSet(values))!;

    public Dictionary<K, V> NewDict<K, V>() where K : notnull => AddLoan(DisposableUtils.PreparePooledDict<K, V>())!;

    public void Dispose() => DisposableUtils.DisposePooledListAndElements(ref _disposables);

    private T? AddLoan<T>(T? lent) where T : class, IEnumerable, new()
    {
        if (lent != null) Add(new Loan<T>(lent));
        return lent;
    }

    private sealed class Loan<T>(T lent) : IDisposable where T : class, IEnumerable, new()
    {
        public void Dispose() => Lend<T>.Return(lent);
    }
}
