using Valtena.Engine;

/// <summary>The only way to the network. Addresses come from settings; without one nobody is asked.</summary>
static class Web
{
    /// <summary>Carries the requests in place of the network, for tests.</summary>
    internal static HttpMessageHandler? Transport { get; set; }

    /// <summary>A safe address, or null: HTTPS, and no name or password in it.</summary>
    public static Uri? Check(string? address)
        => Uri.TryCreate(address, UriKind.Absolute, out var place) && place.Scheme == Uri.UriSchemeHttps && place.UserInfo.Length == 0 ? place : null;

    /// <summary>What an address answers; null when it can't be reached in time, refuses, leads elsewhere or answers more than is allowed.</summary>
    public static async Task<byte[]?> Fetch(string address, int most, double seconds)
    {
        if (Check(address) is not { } place)
        {
            Log.Once($"No https address: {address}");
            return null;
        }
        try
        {
            using var client = MakeClient(most, seconds);
            return await client.GetByteArrayAsync(place).ConfigureAwait(false);
        }
        catch (Exception problem) when (IsNetwork(problem))
        {
            Log.Once($"Cannot ask {place.Host}: {problem.Message}");
            return null;
        }
    }

    /// <summary>Whether there is something at an address.</summary>
    public static async Task<bool> Reaches(Uri place)
    {
        try
        {
            using var client = MakeClient(1, 5);
            using var request = new HttpRequestMessage(HttpMethod.Head, place);
            using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
            return (int)answer.StatusCode < 400; // the browser may follow where it leads
        }
        catch (Exception problem) when (IsNetwork(problem))
        {
            return false;
        }
    }

    /// <summary>Follows no redirect: it could lead anywhere.</summary>
    static HttpClient MakeClient(int most, double seconds)
        => new(Transport ?? new SocketsHttpHandler { AllowAutoRedirect = false }, disposeHandler: Transport == null)
        {
            MaxResponseContentBufferSize = most,
            Timeout = TimeSpan.FromSeconds(seconds),
        };

    static bool IsNetwork(Exception problem) => problem is HttpRequestException or OperationCanceledException or InvalidOperationException;
}
