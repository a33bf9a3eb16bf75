-- A chat server as an operator would run one beside the game.
run_as_root = true
data_path = "data"
pidfile = "prosody.pid"
plugin_paths = { ENV_CHAT_MODULES }
interfaces = { "127.0.0.1" }
c2s_ports = { tonumber(ENV_CHAT_PORT) }
modules_enabled = { "roster", "saslauth", "disco", "ping", "offline" }
modules_disabled = { "s2s", "tls" }
-- Only for this machine: elsewhere the game signs in under TLS alone.
c2s_require_encryption = false
allow_unencrypted_plain_auth = true
log = { info = "prosody.log" }

VirtualHost "localhost"
  authentication = "session"
  session_dir = ENV_CHAT_SESSIONS

Component "conference.localhost" "muc"
  modules_enabled = { "muc_true_names" }
  muc_room_locking = false
  muc_room_default_public = false
