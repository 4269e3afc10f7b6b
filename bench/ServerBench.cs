using System.Diagnostics;
using TeeSurge.Server;
using TeeSurge.Tests;
using static TeeSurge.GameNetworkProtocol;
