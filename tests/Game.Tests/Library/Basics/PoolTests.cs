using KZRA.Core;
using KZRA.Core.CallbackLists;
using KZRA.Core.Poolings;

namespace Game.Tests.Library;

public class PoolTests
{
    [Fact]
    public void A_collection_is_handed_back_once_and_empty()
    {
        List<int>? list = null;
        DisposableUtils.TryPreparePooledList(ref list, [1, 2]);
        DisposableUtils.TryPreparePooledList(ref list, [3]);
        Assert.Equal([1, 2], list);
        List<int> same = list;
        DisposableUtils.DisposePooledList(ref list);
        DisposableUtils.DisposePooledList(ref list);
        Assert.Null(list);
        List<int> first = DisposableUtils.PreparePooledList<int>(), second = DisposableUtils.PreparePooledList<int>();
        Assert.Same(same, first);
        Assert.Empty(first);
        Assert.NotSame(first, second);
    }

    [Fact]
    public void Elements_are_disposed_also_those_that_come_while_others_go()
    {
        List<string> gone = [];
        List<IDisposable?>? list = null;
        Leaving late = new(() => gone.Add("late")), second = new(() => gone.Add("second"));
        DisposableUtils.AttachDisposables(ref list, [new Leaving(() => list!.Add(late)), null, second]);
        DisposableUtils.DisposePooledListAndElements(ref list);
        Assert.Equal(["second", "late"], gone);
        Assert.Null(list);
    }

    [Fact]
    public void A_scope_hands_back_what_it_made()
    {
        List<int> list;
        int gone = 0;
        using (DisposablePooledHelper scope = new())
        {
            list = scope.NewList<int>();
            list.Add(1);
            Leaving once = new(() => gone++);
            scope.Add(once);
            scope.Add(once);
        }
        Assert.Equal(1, gone);
        Assert.Empty(list);
        Assert.Same(list, DisposableUtils.PreparePooledList<int>());
    }

    [Fact]
    public void Arrays_and_text_builders_come_back_clean()
    {
        int[] a = ArrayPool<int>.Get(3), b = ArrayPool<int>.Get(3);
        a[1] = 5;
        ArrayPool<int>.Release(b);
        ArrayPool<int>.Release(a);
        Assert.Same(a, ArrayPool<int>.Get(3));
        Assert.Equal([0, 0, 0], a);
        Assert.Equal(4, ArrayPool<int>.Get(4).Length);

        System.Text.StringBuilder text = StringBuilderPool.Get();
        StringBuilderPool.Release(text.Append("left over"));
        Assert.Same(text, StringBuilderPool.Get());
        Assert.Equal(0, text.Length);
    }

    [Fact]
    public void Listeners_may_change_their_list_while_it_is_called()
    {
        CallbackList<string>? list = null;
        List<string> heard = [];
        void Late(string text) => heard.Add("late " + text);
        void Last(string text) => heard.Add("last " + text);
        void First(string text)
        {
            list += Late;
            list -= Last;
            list -= First;
        }
        list -= Last;
        Assert.Null(list);
        list += First;
        list += Last;
        list += Last;
        list.Invoke("1");
        list.Invoke("2");
        Assert.Equal(["last 1", "last 1", "last 2", "late 2"], heard);
    }

    private sealed class Leaving(Action leave) : IDisposable
    {
        public void Dispose() => leave();
    }
}
