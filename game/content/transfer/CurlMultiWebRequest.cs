namespace TeeSurge;

/// <summary>Requests that run side by side. Nothing is tried again.</summary>
public sealed class CurlMultiWebRequest : IDisposable
{
    const int cConnectTimeout = 30000;

    readonly List<CurlWebRequest> requests = [];
    int mRunning;

    /// <summary>Called for each that the network brought to an end, whatever the server answered.</summary>
    public Action<CurlWebRequest>? onFileReady { get; init; }
    /// <summary>In the order in which they finished.</summary>
    public List<CurlWebRequest> completedRequests { get; } = [];
    public int requestCount { get; private set; }
    public bool completed { get; private set; }

    public void AddRequest(CurlWebRequest pRequest)
    {
        (pRequest.timeout, pRequest.connectionTimeout) = (0, cConnectTimeout);
        requests.Add(pRequest);
        requestCount++;
    }

    /// <summary>A routine waits with the result until all have finished.</summary>
    public Wait StartWebRequest()
    {
        completed = requests.Count == 0;
        mRunning = requests.Count;
        foreach (var request in requests) request.Start(() => OnPerformCallback(request));
        return Wait.Until(() => completed);
    }

    void OnPerformCallback(CurlWebRequest pRequest)
    {
        pRequest.Finish();
        completedRequests.Add(pRequest);
        try
        {
            if (!pRequest.isNetworkError) onFileReady?.Invoke(pRequest);
        }
        catch (Exception e)
        {
            Logger.LogException(e);
        }
        requestCount--;
        completed = --mRunning == 0;
    }

    /// <summary>Those still under way are aborted.</summary>
    public void Dispose()
    {
        foreach (var request in requests) request.Dispose();
        requests.Clear();
        completedRequests.Clear();
    }
}
