/*
 * Lets the library continue after a task on the main loop, limit how long it waits for one, and
 * get at the failure inside of one. The ContinueWithOnSyncContext overloads differ in their types
 * and hand the continuation to one shared LoopScheduler, which posts it to Loop.
 */
namespace TeeSurge;

public static class BrumeTaskExtension
{
    /// <summary>Runs tasks on the main loop.</summary>
    sealed class LoopScheduler : TaskScheduler
    {
        protected override void QueueTask(Task task) => Loop.Post(() => TryExecuteTask(task));
        /// <summary>
        /// Refusing to run inline keeps a task off the thread that waits for it. So code on the
        /// main loop must not block on such a continuation, which needs the loop to go on.
        /// </summary>
        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;
        protected override IEnumerable<Task>? GetScheduledTasks() => null;
    }

    static readonly LoopScheduler sLoop = new();

    // The continuation runs on the main loop once the task has ended in any way.
    public static Task ContinueWithOnSyncContext(this Task task, Action<Task> then, CancellationToken token = default) =>
        task.ContinueWith(then, token, TaskContinuationOptions.None, sLoop);

    public static Task<R> ContinueWithOnSyncContext<R>(this Task task, Func<Task, R> then, CancellationToken token = default) =>
        task.ContinueWith(then, token, TaskContinuationOptions.None, sLoop);

    public static Task ContinueWithOnSyncContext<T>(this Task<T> task, Action<Task<T>> then, CancellationToken token = default) =>
        task.ContinueWith(then, token, TaskContinuationOptions.None, sLoop);

    public static Task<R> ContinueWithOnSyncContext<T, R>(this Task<T> task, Func<Task<T>, R> then, CancellationToken token = default) =>
        task.ContinueWith(then, token, TaskContinuationOptions.None, sLoop);

    /// <summary>Fails if the task takes too long; the task itself goes on.</summary>
    public static async Task WithTimeout(this Task task, TimeSpan timeout)
    {
        using CancellationTokenSource source = new();
        // Whichever ends first decides. A task that has ended already is not measured, and
        // cancelling the source below ends the delay's timer early.
        if (!task.IsCompleted && await Task.WhenAny(task, Task.Delay(timeout, source.Token)) != task) throw new BrumeTimeoutException();
        await source.CancelAsync();
        await task;
    }

    public static async Task<T> WithTimeout<T>(this Task<T> task, TimeSpan timeout)
    {
        // The cast picks the overload without a result; without it this method would call itself
        // forever.
        await WithTimeout((Task)task, timeout);
        return await task;
    }

    public static Exception? InnerException(this Task task) => task.Exception?.InnerException();

    public static void PrintNotingTaskError(this Task task, string message)
    {
        if (task.InnerException() is { } failure) BrumeLogger.Warn($"{message} {failure.GetType().Name}, {failure.Message}");
    }
}
